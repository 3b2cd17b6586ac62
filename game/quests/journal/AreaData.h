#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"

// The animal areas of the journal that are open.
struct AreaData : BaseData {
    struct SAreaData {
        bool unlocked = false;
        std::string key;
    };

    std::vector<SAreaData> areas;

    void Update() override;
    void Apply() override;
};
