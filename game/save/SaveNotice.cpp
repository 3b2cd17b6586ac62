#include "game/save/SaveNotice.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"
#include "game/player/GameController.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIServicePopup.h"

DESCRIBE(SaveNotice) { type.Base<Component>(); }

void SaveNotice::WhenStarted() {
    LocalStorage& storage = GlobalStorageController::Instance().LocalStorage;
    storage.OnWriteFailed.Add(this, &SaveNotice::OnWriteFailed);
    GameController::OnGameReady(this, [&storage] {
        if (storage.WasUnreadable()) Show("SaveProblem.Unreadable");
    });
}

void SaveNotice::OnWriteFailed() {
    if (!std::exchange(hasTold, true)) Show("SaveProblem.DiskFull");
}

void SaveNotice::Show(const char* textKey) {
    UIMainController* windows = UIMainController::Instance();
    auto* message = windows ? windows->GetWindow<UIServicePopup>("ServicePopup") : nullptr;
    if (message) message->OpenPopup({}, "Brambu Park", Language::Get("Ok"), "", Language::Get(textKey));
}
