#pragma once

#include "game/economy/products/Product.h"
#include "game/story/cutscenes/nodes/InstantNode.h"

// Presents at the end of a day and of a chapter. The scene goes on when the player has taken them.
namespace Cutscene {

// One thing, in the middle of a scene and without a window.
class GiftActionNode : public InstantNode {
 public:
    std::shared_ptr<Products::Product> gift;

 protected:
    void Do() override;
};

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
