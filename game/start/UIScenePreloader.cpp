/*
 * Looks the listed names up when GameRun reports that the game is ready, and remembers the windows
 * it opened so that WhenDestroyed closes just those.
 */
#include "game/start/UIScenePreloader.h"

#include "engine/base/Describe.h"
#include "game/core/GameRun.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIScenePreloader) {
    type.Base<Component>();
    type.Field<&UIScenePreloader::preloadPrefabs>();
}

void UIScenePreloader::WhenCreated() {
    GameRun::OnGameReady(this, [this] {
        for (const std::string& name : preloadPrefabs) {
            UIBaseWindow* window = FindWindow(name);
            // A name without a window is skipped and the others still open.
            if (!window) continue;
            window->OpenWindow();
            preloadInstances.push_back(window);
        }
    });
}

void UIScenePreloader::WhenDestroyed() {
    if (!UIMainController::HasInstance()) return;
    for (auto& window : preloadInstances)
        if (window) window->CloseWindow();
}
