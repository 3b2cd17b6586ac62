#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/BoosterType.h"

// Which booster helps a player who keeps losing a level, and what it costs the longer that lasts.
class LevelBoostersSettingsPack : public Asset {
 public:
    struct LevelBoosterSettings {
        bool byDefault = false;   // as the very first entry says
        std::string key;
        int level = 0;
        BoosterType boosterType = BoosterType::Lightning;
        bool randomBooster = false;
        int boosterCount = 0;                // for the price
        std::vector<int> boosterStage{0};    // one for each of the booster's prices ...
        std::vector<int> failsCount{4};      // ... with the losses in a row from which it holds

        int Length() const { return static_cast<int>(boosterStage.size()); }
        BoosterType GetBoosterType() const;  // a random one is drawn anew each time
        int GetStage(int losses) const;
        bool IsDue(int losses) const;        // every so many losses in a row
        void IncreaseCapacity();   // spare
        void RemoveAt(int index);
        void RemoveLast() { RemoveAt(Length() - 1); }   // spare
    };
    using Levels = std::vector<LevelBoosterSettings>;
    struct LevelBoosterSettingsList {
        std::string key;   // of the track
        Levels value;
    };
    static constexpr BoosterType randomBoosterTypes[] = {BoosterType::TwoBombs, BoosterType::Lightning, BoosterType::DynamiteAndLightning};

    std::vector<LevelBoosterSettingsList> levelBoosterSettingsList;
    std::string xmlChanginTime;

    const LevelBoosterSettings* GetElement(std::string_view key, int level) const;
    const LevelBoosterSettings* SelectElement(std::string_view key, int level) const;   // as it is written there
    const Levels* GetLevels(std::string_view key) const;
    int GetLevelsCount(std::string_view key) const;   // spare
};
