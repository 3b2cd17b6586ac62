#pragma once

#include "engine/scene/Component.h"

// Tells the player when his game cannot be read or kept.
class SaveNotice : public Component {
 public:
    void WhenStarted() override;

 private:
    void OnWriteFailed();

    bool hasTold = false;   // a full disk once, not with every save
};
