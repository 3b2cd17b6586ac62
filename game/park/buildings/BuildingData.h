#pragma once

#include <string>
#include <vector>

#include "game/core/BaseData.h"
#include "game/park/buildings/Building.h"

// The buildings that the player may dress, and the looks that he owns. The others follow from the quests.
struct BuildingData : BaseData {
    struct SBuilding {
        std::string Name;
        std::string CurrentSkin;
        Building::State State = Building::State::Default;
        std::vector<std::string> Skins;
    };

    std::vector<SBuilding> buildings;

    void Update() override;
    void Apply() override;
};
