#pragma once

#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "game/core/BaseData.h"

// Where the player looked last, in which language, and what he typed.
struct UserData : BaseData {
    struct UserInput {
        std::string key;    // "name" for the player's own name
        std::string name;   // the text
    };

    Vec3 cameraPosition;
    std::string langCode;
    std::string lastSaveTime;   // kept in the format, never set
    std::vector<UserInput> userInputs;

    void Update() override;
    void Apply() override;
};
