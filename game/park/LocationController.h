#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/park/Building.h"

// The buildings of the park and the art of its locations. The park's scene still brings its art along.
class LocationController {
 public:
    std::vector<std::unique_ptr<Building>> buildings;

    Building* GetBuildingByName(std::string_view nameId) const {
        for (auto& building : buildings)
            if (building->buildingName == nameId) return building.get();
        return nullptr;
    }
    void LoadLocationAssets() {}              // of the current chapter
    void LoadLocationAssets(int chapter) {}
    float GetLoadingProgressValue() const { return 1; }
    std::string GetLoadingProgressString() const { return {}; }
};
