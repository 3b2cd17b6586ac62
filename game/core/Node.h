#pragma once

#include <memory>

#include "engine/assets/Asset.h"

class ActionStage;

// Scenes are data, and so is what waits for something in the park: a writer puts them together from small nodes, each of
// which does one thing or answers one question.
namespace Cutscene {

class Node : public Asset {
 public:
    virtual std::unique_ptr<Node> Clone() const;   // of the same kind, with the same fields
};

// Answers one question: is it evening, is that quest done? Update finds out, GetState tells.
class ConditionNode : public Node {
 public:
    Ref<ActionStage> ParentStage;

    virtual void Update() {}
    virtual bool GetState() { return _state; }

 protected:
    bool _state = false;
};

}   // namespace Cutscene
