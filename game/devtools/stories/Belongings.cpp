#include "game/devtools/stories/Belongings.h"

#include <utility>

#include "engine/base/Log.h"
#include "game/core/StoryScenes.h"
#include "game/player/ProgressData.h"
#include "game/save/StorageController.h"

Belongings::Belongings() {
    StorageController::OnSaveTaken->Add([this](const auto&) { wereSaved = true; });
}

void Belongings::Look() {
    const StorageController* storage = StorageController::Known();
    if (!storage || !storage->data) return;
    ProgressData& progress = storage->Progress();
    std::vector<int> owned = progress.Boosters;
    for (auto& [type, amount] : progress.Currency()) owned.push_back(amount);
    const bool isSavedLater = storage->WaitForReapply || StoryScenes::IsScenePlaying();
    const bool isChanged = owned.size() == known.size() && owned != known;
    if (isChanged && !wereSaved && !isSavedLater) Log::Error("What the player owns has changed, and nobody asked for a save");
    known = std::move(owned);
    wereSaved = false;
}
