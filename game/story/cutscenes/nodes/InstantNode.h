#pragma once

#include "game/story/cutscenes/Node.h"

namespace Cutscene {

// Changes something for good: at once when its turn comes, and when the player skips it.
class InstantNode : public ActionNode {
 public:
    void Start() override {
        ActionNode::Start();
        Do();
        Finish();
    }
    void ForceFinish() override {
        ActionNode::ForceFinish();
        Do();
    }

 protected:
    virtual void Do() = 0;
};

}   // namespace Cutscene
