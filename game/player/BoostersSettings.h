#pragma once

#include <vector>

#include "game/content/bundles/AssetBundleObject.h"
#include "game/core/BoosterType.h"

// Prices of the boosters, the levels that open them, and how they look.
class BoostersSettings : public Asset {
 public:
    struct BoosterItem {
        mutable AssetBundleGameObject prefabAsset;   // its picture in the HUD; loaded when first asked for
        BoosterType type = BoosterType::Lightning;
        int minMatch3Level = 0;
        bool autoReward = false;     // three for free when that level is reached
        std::vector<int> discount;
        std::vector<int> price;      // in coins; the first one buys three

        int Price(int index) const;  // the last one beyond the end
    };

    std::vector<BoosterItem> boosterItems;   // the first one of a type counts

    BoostersSettings();                  // with an entry for each

    const BoosterItem* GetBoosterItem(BoosterType type) const;
    int GetBoosterPrice(BoosterType type, int stage = 0) const;   // of three; later ones are for who keeps losing
    int GetBoosterPriceSingle(BoosterType type) const;
    int GetBoosterMinMatch3Level(BoosterType type) const;
    bool IsNewBoosterUnlocked(int currentLevel, BoosterType& type) const;

    void WhenLoaded() override;
};
