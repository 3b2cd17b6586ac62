#include "game/analytics/TrackingRecords.h"

#include "game/player/ProgressData.h"
#include "game/save/StorageController.h"

static ProgressData* FindProgress() {
    StorageController* storage = StorageController::Instance();
    return storage && storage->data ? &storage->Progress() : nullptr;
}

int PlayerLevels::Main() {
    ProgressData* progress = FindProgress();
    return progress ? progress->Match3Level : 0;
}
int PlayerLevels::Materials() {
    ProgressData* progress = FindProgress();
    const AdditionalMatch3Data* track = progress ? progress->GetMatch3Data("Materials") : nullptr;
    return track ? track->level : -1;
}
int PlayerLevels::Coins() {
    ProgressData* progress = FindProgress();
    return progress ? progress->Coins() : 0;
}
