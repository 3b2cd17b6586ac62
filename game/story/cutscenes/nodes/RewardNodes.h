#pragma once

#include "game/story/cutscenes/Node.h"

// Presents at the end of a day and of a chapter. The scene goes on when the player has taken them.
namespace Cutscene {

class DailyRewardNode : public ActionNode {
 public:
    void Start() override;
    void ForceFinish() override;

 private:
    void ShowReward();
};

class ChapterRewardNode : public ActionNode {
 public:
    void Start() override;
    void ForceFinish() override;

 private:
    void ShowReward();
};

}   // namespace Cutscene
