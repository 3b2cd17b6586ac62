#include "game/events/piggybank/PiggyBankMatch3TaskLogicPart.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/events/piggybank/PiggyBankBuyIapEventPart.h"
#include "game/events/piggybank/PiggyBankEventItem.h"
#include "game/match3/levels/LevelReward.h"
#include "game/save/StorageController.h"
#include "game/ui/windows/UIMainController.h"

using namespace PiggyBank;

DESCRIBE(PiggyBankMatch3TaskLogicPart) {
    type.Base<Match3TaskLogicEventPart>();
    type.Field<&PiggyBankMatch3TaskLogicPart::m_WindowId>();
}

PiggyBankEventItem& PiggyBankMatch3TaskLogicPart::Pig() const { return static_cast<PiggyBankEventItem&>(Owner()); }

static int CoinsIn(const std::vector<LevelReward>& rewards) {
    const auto coins = std::ranges::find(rewards, SoftCurrencyType::Coins, &LevelReward::type);
    return coins == rewards.end() ? 0 : coins->count;
}

void PiggyBankMatch3TaskLogicPart::Eat(int coins) {
    CoinsReward = coins;
    auto* part = Pig().GetActiveBuyIapPart();
    NewBalance = std::min(PrevBalance + coins * (part ? part->m_Multipler : 0), Pig().MaxBalance());
    Pig().SetBalance(NewBalance);
}

// It has eaten before anybody sees the win; what the rest of the moves brings comes on top.
void PiggyBankMatch3TaskLogicPart::SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) {
    Match3TaskLogicEventPart::SendRewardsBeforeConvert(rewards);
    PrevBalance = Pig().Balance();
    Eat(CoinsIn(rewards));
}
void PiggyBankMatch3TaskLogicPart::SendRewardsAfterConvert(std::vector<LevelReward>& rewards) {
    Match3TaskLogicEventPart::SendRewardsAfterConvert(rewards);
    Eat(CoinsIn(rewards));
    StorageController::Instance()->SaveAll(true);
}

Routine PiggyBankMatch3TaskLogicPart::FinishLevelRoutine() {
    CompleteLevel();
    UIMainController* windows = UIMainController::Instance();
    Ref<UIBaseWindow> panel = windows && windows->HasWindow(m_WindowId) ? windows->GetWindow(m_WindowId) : nullptr;
    co_await Until([panel] { return !panel || panel->IsWindowCompletelyClosed(); });
}
