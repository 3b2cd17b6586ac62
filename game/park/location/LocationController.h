#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/OneInGame.h"
#include "game/park/buildings/Building.h"
#include "game/park/location/LocationBundlesController.h"

namespace BuildingSettingsSpace {
class BuildingsSettings;
}

// The buildings of the park, and the look of its locations. The player waits before the loading screen, and the story
// stands still, until that look is there; then each building is shown as the story has left it.
class LocationController : public Object, public OneInGame<LocationController> {
 public:
    using Buildings = std::vector<std::unique_ptr<Building>>;

    LocationController();

    // --- buildings. A name that none has changes nothing.
    bool ReadConfig();                      // false when there are no settings
    Buildings& GetBuildings() { return _buildings; }
    Building* GetBuildingByName(std::string_view nameId) const;
    static Building* FindBuilding(std::string_view nameId) { return Instance() ? Instance()->GetBuildingByName(nameId) : nullptr; }
    void ProgressBuilding(std::string_view buildingName, const std::string& skinName);
    void ProgressCraftStage(std::string_view buildingName, const std::string& craftStageName);
    void ProgressLastSkinBuilding(std::string_view buildingName);
    void LinkBuildings();                   // with their views in the scene, as far as they are new
    bool IsLinked() const { return _isLinked; }   // spare

    // --- the look of the locations
    void LoadLocationAssets();              // of the current chapter; later only closes the loading screen
    void LoadLocationAssets(int chapter);   // the repaired look of another location
    void OnAssetsStartLoad();
    void OnAssetsLoad(bool success);

    std::string GetLoadingProgressString() const { return _bundlesController.GetProgressString(); }
    float GetLoadingProgressValue() const { return _bundlesController.GetProgressValue(); }
    int GetBundlesTotalSize() const { return _bundlesController.GetBundlesTotalSize(); }

    static inline WorldValue<Event<bool>> OnLoading;   // the player waits for a map, and no longer

 private:
    void ShowLoadingScreen() { OnLoading->Raise(true); }
    void HideLoadingScreen() { OnLoading->Raise(false); }

    bool _inited = false;
    bool _isLinked = false;
    Ref<LocationAssetManager> filled;       // the scene may be loaded anew, and is empty then
    Buildings _buildings;                   // in the order of the settings
    Ref<BuildingSettingsSpace::BuildingsSettings> settings;
    LocationBundlesController _bundlesController;
};
