#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/BoosterType.h"

// Prices of the boosters, and the levels that open them.
class BoostersSettings : public Asset {
 public:
    struct BoosterItem {
        BoosterType type = BoosterType::Lightning;
        int minMatch3Level = 0;
        bool autoReward = false;     // three for free when that level is reached
        std::vector<int> discount;
        std::vector<int> price;      // in coins; the first one buys three

        int Price(int index) const;  // the last one beyond the end
    };

    std::vector<BoosterItem> boosterItems;

    const BoosterItem* GetBoosterItem(BoosterType type) const;
    int GetBoosterPrice(BoosterType type) const;         // of three
    int GetBoosterPriceSingle(BoosterType type) const;
    int GetBoosterMinMatch3Level(BoosterType type) const;
    bool IsNewBoosterUnlocked(int currentLevel, BoosterType& type) const;
};
