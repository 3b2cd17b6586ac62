#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"

// The player's businesses: which stand where, and how far each is.
struct BusinessData : BaseData {
    struct BusinessItem {
        std::string name;
        int state = 0;   // of Business::BusinessItem::State
        int startTime = 0;
        int counter = 0;
        int day = 0;
        int buildZoneID = 0;
        int level = 0;
        int currentProgress = 0;
    };

    bool available = false;
    bool upgradeFUEWatched = false;
    std::vector<BusinessItem> business;

    void Update() override;
    void Apply() override;
};
