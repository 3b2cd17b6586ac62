#include "game/story/cutscenes/ActionManager.h"

#include "engine/base/Describe.h"
#include "game/save/StorageController.h"

DESCRIBE(ActionManager) { type.Base<Component>(); }

// Nothing is saved while a cutscene runs, so the state that it begins with is, at the end of this frame. Its first step
// belongs to the next one.
bool ActionManager::DoStart() {
    if (IsRunning) return true;
    if (StorageController* storage = StorageController::Instance()) storage->SaveThisFrame();
    return IsRunning = true;
}
