#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "game/park/buildings/Building.h"
#include "game/park/location/LocationBundlesController.h"

// The buildings of the park, and the look of its locations. The player waits before the loading screen, and the story
// stands still, until that look is there.
class LocationController : public Object {
 public:
    std::vector<std::unique_ptr<Building>> buildings;

    Building* GetBuildingByName(std::string_view nameId) const {
        for (auto& building : buildings)
            if (building->buildingName == nameId) return building.get();
        return nullptr;
    }

    void LoadLocationAssets();              // of the current chapter; later only closes the loading screen
    void LoadLocationAssets(int chapter);   // the repaired look of another location
    void OnAssetsStartLoad();
    void OnAssetsLoad(bool success);

    std::string GetLoadingProgressString() const { return _bundlesController.GetProgressString(); }
    float GetLoadingProgressValue() const { return _bundlesController.GetProgressValue(); }
    int GetBundlesTotalSize() const { return _bundlesController.GetBundlesTotalSize(); }

 private:
    void ShowLoadingScreen();
    void HideLoadingScreen();

    bool _inited = false;
    LocationBundlesController _bundlesController;
};
