#include "game/events/levels/Match3TaskLogicEventPart.h"

#include "engine/base/Describe.h"
#include "game/publisher/QvSDKManager.h"

DESCRIBE(Match3TaskLogicEventPart) {
    type.Base<EventPart>();
    type.Field<&Match3TaskLogicEventPart::m_Prior>();
}

Routine Match3TaskLogicEventPart::FinishLevelRoutine() {
    CompleteLevel();
    co_await NextFrame();
}
Routine Match3TaskLogicEventPart::NoTimeRoutine() {
    TimeOver();
    co_await NextFrame();
}
Routine Match3TaskLogicEventPart::NoMovesRoutine() {
    NoMoves();
    co_await NextFrame();
}
Routine Match3TaskLogicEventPart::LizzardRunAwayRoutine() {
    LizzardRunAway();
    co_await NextFrame();
}

void Match3TaskLogicEventPart::CompleteLevel() {
    if (std::exchange(once.Get(), true)) QvSDKManager::ShowInterstitialAd5();
    OnCompleteLevel();
}

void Match3TaskLogicEventPart::TryExitFromLevel(std::function<void()> success, std::function<void()> /*denied*/) {
    if (success) success();
}
