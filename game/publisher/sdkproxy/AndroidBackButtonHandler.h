#pragma once

#include "engine/scene/Component.h"

// The back key, pressed twice within three seconds, asks whether to end the game. For scenes without windows: where
// there are some, they answer that key themselves. Spare: no scene has it yet.
class AndroidBackButtonHandler : public Component {
 public:
    void EachFrame() override;

 private:
    double lastTime = 0;   // of the first press, in milliseconds
};
