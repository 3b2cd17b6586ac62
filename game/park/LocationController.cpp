#include "game/park/LocationController.h"

#include "game/core/GeneralSettings.h"
#include "game/story/ActionManager.h"
#include "game/ui/UIMainController.h"

static void PauseStory(bool pause) {
    if (ActionManager* cutscenes = ActionManager::Instance()) cutscenes->Pause(pause);
}

void LocationController::LoadLocationAssets() {
    if (std::exchange(_inited, true)) return HideLoadingScreen();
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

static UIBaseWindow* FindWindow(const char* name) {
    UIMainController* windows = UIMainController::Instance();
    return windows ? windows->GetWindow(name) : nullptr;
}
static bool IsVisible(const UIBaseWindow* window) { return window && window->object->IsActive(); }

void LocationController::ShowLoadingScreen() {
    DebugLog("SHOW LOADING SCREEN");
    UIBaseWindow* own = FindWindow("BundlesLoadingScreen");
    if (own && !IsVisible(FindWindow("SceneLoadingScreen"))) own->OpenWindow();
}

void LocationController::HideLoadingScreen() {
    UIBaseWindow* scene = FindWindow("SceneLoadingScreen");
    UIBaseWindow* open = IsVisible(scene) ? scene : FindWindow("BundlesLoadingScreen");
    if (open) open->CloseWindow();
}
