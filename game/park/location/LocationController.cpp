#include "game/park/location/LocationController.h"

#include "game/core/GeneralSettings.h"
#include "game/start/UISceneLoadingScreen.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIMainController.h"

static void PauseStory(bool pause) {
    if (ActionManager* cutscenes = ActionManager::Instance()) cutscenes->Pause(pause);
}

// The park's scene may have been loaded anew meanwhile, and is empty then.
void LocationController::LoadLocationAssets() {
    LocationAssetManager* manager = LocationAssetManager::Instance.Get();
    if (std::exchange(_inited, true) && (!manager || manager->IsFilled())) return HideLoadingScreen();
    PauseStory(true);
    _bundlesController.LoadAssetsToScene([this] { OnAssetsStartLoad(); }, [this](bool success) { OnAssetsLoad(success); });
}

void LocationController::LoadLocationAssets(int chapter) {
    _inited = true;
    PauseStory(true);
    _bundlesController.LoadAssetsToScene([this] { OnAssetsStartLoad(); }, [this](bool success) { OnAssetsLoad(success); }, chapter);
}

void LocationController::OnAssetsStartLoad() { ShowLoadingScreen(); }

void LocationController::OnAssetsLoad(bool) {
    _inited = true;
    HideLoadingScreen();
    PauseStory(false);
}

// --- the loading screen; the scene's own one serves as long as it is there

using LoadingMode = UISceneLoadingScreen::LoadingMode;

void LocationController::ShowLoadingScreen() {
    DebugLog("SHOW LOADING SCREEN");
    auto* scene = FindWindow<UISceneLoadingScreen>(UIConstants::WINDOW_SCENE_LOADING_SCREEN);
    UIBaseWindow* own = FindWindow(UIConstants::WINDOW_BUNDLES_LOADING_SCREEN);
    if (own && !(scene && scene->IsWindowVisible())) own->OpenWindow();
    if (scene) scene->ChangeLoadingMode(LoadingMode::Locations);
}

void LocationController::HideLoadingScreen() {
    auto* scene = FindWindow<UISceneLoadingScreen>(UIConstants::WINDOW_SCENE_LOADING_SCREEN);
    UIBaseWindow* own = FindWindow(UIConstants::WINDOW_BUNDLES_LOADING_SCREEN);
    if (scene && scene->IsWindowVisible()) scene->CloseWindow();
    else if (own) own->CloseWindow();
    if (scene) scene->ChangeLoadingMode(LoadingMode::Default);
}
