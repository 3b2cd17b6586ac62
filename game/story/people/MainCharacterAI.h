#pragma once

#include <string>

#include "engine/scene/Component.h"

// What a character does while the story leaves it alone. So far it stands there.
class MainCharacterAI : public Component {
 public:
    bool MainCharacter = false;   // the camera looks at it first
    bool IgnoreDisable = false;   // goes on in cutscenes
    std::string characterName;

    void StartIdle() {}
    void Enable(bool enable) { SetEnabled(enable); }
    void Pause(bool pause) {}
    void LoadStartGameActions() {}
};
