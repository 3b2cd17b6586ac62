/*
 * Keeps the list of buildings from the settings and leads the load of the locations' look. A load
 * pauses the story and hands two callbacks to the bundles controller: one shows the loading screen
 * if there is something to wait for, the other links the buildings to their views, closes the
 * screen and lets the story go on. Linking matches by name, so the settings have to be read before
 * it for a building to get its view.
 */
#include "game/park/location/LocationController.h"

#include "engine/base/Log.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/Constants.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/buildings/BuildingsSettings.h"
#include "game/story/cutscenes/ActionManager.h"

static void PauseStory(bool pause) {
    if (ActionManager* cutscenes = ActionManager::Instance()) cutscenes->Pause(pause);
}

LocationController::LocationController() { ReadConfig(); }

// --- buildings

bool LocationController::ReadConfig() {
    // Without the settings bundle this returns false and leaves the buildings as they are.
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    settings = bundles && bundles->IsAssetBundleLoaded(Constants::COMMON_SETTINGS_BUNDLE_NAME)
                   ? bundles->GetBuildingSettings("", "BuildingsSettings")
                   : nullptr;
    if (!settings) {
        Log::Info("Problem loading BuildingsSettings");
        return false;
    }
    for (const auto& data : settings->building) {
        // May be called again: a known building is read anew in place, so pointers to it stay
        // good. New ones are added at the end.
        Building* building = GetBuildingByName(data.name);
        if (!building) building = _buildings.emplace_back(std::make_unique<Building>(data.name)).get();
        building->ReadFromBuildingData(data);
    }
    return true;
}

Building* LocationController::GetBuildingByName(std::string_view nameId) const {
    for (auto& building : _buildings)
        if (building->buildingName == nameId) return building.get();
    return nullptr;
}

void LocationController::ProgressBuilding(std::string_view buildingName, const std::string& skinName) {
    if (Building* building = GetBuildingByName(buildingName)) building->StepProgress(skinName);
}
void LocationController::ProgressCraftStage(std::string_view buildingName, const std::string& craftStageName) {
    if (Building* building = GetBuildingByName(buildingName)) building->StepCraftStage(craftStageName);
}
void LocationController::ProgressLastSkinBuilding(std::string_view buildingName) {
    if (Building* building = GetBuildingByName(buildingName)) building->ChangeToLastSkin();
}

void LocationController::LinkBuildings() {
    LocationAssetManager* manager = LocationAssetManager::Instance.Get();
    if (!manager) return;
    manager->FindBuildings();
    for (auto& view : manager->buildings) {
        Building* building = GetBuildingByName(view->buildingName);
        // A view without a building in the settings is left alone, and so is one that is linked
        // already; only a new view is set.
        if (building && building->Object != view) building->SetGameObject(view);
    }
    _isLinked = true;
}

// --- the look of the locations

void LocationController::LoadLocationAssets() {
    // A repeated call for the same manager loads nothing. While a load still runs it leaves the
    // screen alone too, since OnAssetsLoad will close it. Another manager means a new scene, which
    // has to be filled again.
    if (std::exchange(_inited, true) && filled == LocationAssetManager::Instance.Get()) {
        if (!_bundlesController.IsLoading()) HideLoadingScreen();
        return;
    }
    // Paused before the load begins, because `loaded` may come within that call; the other way
    // round the story would stay paused.
    PauseStory(true);
    filled = LocationAssetManager::Instance.Get();
    _bundlesController.LoadAssetsToScene([this] { OnAssetsStartLoad(); }, [this](bool success) { OnAssetsLoad(success); });
}

// Loads at every call and doesn't touch `filled`, which belongs to the plain load.
void LocationController::LoadLocationAssets(int chapter) {
    _inited = true;
    PauseStory(true);
    _bundlesController.LoadAssetsToScene([this] { OnAssetsStartLoad(); }, [this](bool success) { OnAssetsLoad(success); }, chapter);
}

void LocationController::OnAssetsStartLoad() { ShowLoadingScreen(); }

void LocationController::OnAssetsLoad(bool) {
    _inited = true;
    // The buildings get their views while the screen still covers the park, and the story goes on
    // last, when they can be acted upon.
    LinkBuildings();
    HideLoadingScreen();
    PauseStory(false);
}
