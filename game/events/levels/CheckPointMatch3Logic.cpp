#include "game/events/levels/CheckPointMatch3Logic.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/PlayedLevel.h"
#include "game/events/SpecialEventItem.h"
#include "game/events/levels/LevelEventPart.h"
#include "game/ui/windows/UIMainController.h"
#include "game/ui/windows/UIPopupWindow.h"

DESCRIBE(CheckPointMatch3Logic) { type.Base<Match3TaskLogicEventPart>(); }

void CheckPointMatch3Logic::StartLevel() {
    isBegun = false;
    Match3TaskLogicEventPart::StartLevel();
}
void CheckPointMatch3Logic::FirstMove() {
    isBegun = true;
    Match3TaskLogicEventPart::FirstMove();
}

void CheckPointMatch3Logic::TryExitFromLevel(std::function<void()> success, std::function<void()> denied) {
    const auto* track = Owner().GetPart<LevelEventPart>();
    if (!track) Log::Error("Need LevelEventPart");
    auto* question = track && PlayedLevel::LevelKey.Get() == track->match3Data.key ? FindWindow<UIPopupWindow>(POPUP_CHECKPOINT) : nullptr;
    if (!question) return Match3TaskLogicEventPart::TryExitFromLevel(std::move(success), std::move(denied));
    question->OpenPopup([denied = std::move(denied)](const PopupCallbackParameters& answer) {
        if (answer.CallbackType == PopupCallbackType::Accepted && denied) denied();
    },
                        false);
}
