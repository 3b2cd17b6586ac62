#pragma once

#include <string>

#include "engine/ui/UIImage.h"
#include "game/park/buildings/Building.h"
#include "game/park/pinned/CloudManager.h"

// Which buildings of the story have a cloud, and while they are in which state.
class LocationBuildingsCloudSettings : public Asset {
 public:
    struct LocationItem {
        std::string buildingKey;
        Building::State state = Building::State::Default;
        Ref<Sprite> icon;
        Vec3 offset;
    };
    std::vector<LocationItem> items;
};

class UILocationCloud : public UICloud {
 public:
    Ref<UIImage> Icon;

    void Init(const std::string& buildingKey, Vec3 offset, Building::State state);
    void UpdateCloud() override;
    void Action() override;

 private:
    Building* FindBuilding() const;

    std::string building;                        // by its name: the game's state is sometimes built anew
    Building::State state = Building::State::Default;
    Vec3 offset;
};

class UILocationCloudManager : public CloudManager<UILocationCloud> {
 public:
    Ref<LocationBuildingsCloudSettings> settings;

    void Init() override { isInit = false; }
    void UpdateClouds() override;

 private:
    bool isInit = false;
};
