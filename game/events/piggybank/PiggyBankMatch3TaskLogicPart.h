#pragma once

#include "game/events/levels/Match3TaskLogicEventPart.h"

namespace PiggyBank {

class PiggyBankEventItem;

// The pig eats what a won level pays, and its panel shows it before the level's own window comes.
class PiggyBankMatch3TaskLogicPart : public Match3TaskLogicEventPart {
 public:
    std::string m_WindowId;
    int CoinsReward = 0, PrevBalance = 0, NewBalance = 0;   // of the last won level

    Routine FinishLevelRoutine() override;
    void SendRewardsBeforeConvert(std::vector<LevelReward>& rewards) override;
    void SendRewardsAfterConvert(std::vector<LevelReward>& rewards) override;

 private:
    PiggyBankEventItem& Pig() const;
    void Eat(int coins);
};

}   // namespace PiggyBank
