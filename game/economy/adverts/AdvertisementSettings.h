#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "game/economy/adverts/AdvertisementData.h"

// When the next film may be offered, for each place in the game.
class AdvertisementSettings : public Asset {
 public:
    struct AdvertisementSettingsItem {
        int time = 0;                 // seconds between two of them
        int daysFromRegistraton = 0;  // so long a player is left alone
    };
    std::vector<AdvertisementSettingsItem> advertisementSettings;   // in the order of PlayType

    bool IsComplete() const { return advertisementSettings.size() > static_cast<size_t>(PlayType::OnGetMoreLives); }
    int GetTime(PlayType type) const { return advertisementSettings.at(static_cast<size_t>(type)).time; }
    int GetDays(PlayType type) const { return advertisementSettings.at(static_cast<size_t>(type)).daysFromRegistraton; }
};
