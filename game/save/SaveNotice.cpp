#include "game/save/SaveNotice.h"

#include "engine/base/Describe.h"
#include "game/core/GameRun.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIServicePopup.h"

DESCRIBE(SaveNotice) { type.Base<Component>(); }

void SaveNotice::WhenStarted() {
    LocalStorage& storage = GlobalStorageController::Instance().LocalStorage;
    storage.OnWriteFailed.Add(this, &SaveNotice::OnWriteFailed);
    GameRun::OnGameReady(this, [&storage] {
        if (storage.WasUnreadable()) UIServicePopup::Tell("SaveProblem.Unreadable");
    });
}

void SaveNotice::OnWriteFailed() {
    if (!std::exchange(hasTold, true)) UIServicePopup::Tell("SaveProblem.DiskFull");
}
