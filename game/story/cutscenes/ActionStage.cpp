/*
 * Plays a list of nodes in order, one Update per frame. Update first lets running nodes work, then
 * removes one completed node or starts waiting ones, up to the first that the rest must wait for.
 * When the queue is empty, Update calls Stop, which sets IsFinished for whoever plays the stage.
 * Calls into nodes while playing, stopping or skipping go through Guard, and since nodes may
 * change the queue, the loops use copies or check its size again.
 */
#include "game/story/cutscenes/ActionStage.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/core/GeneralSettings.h"
#include "game/quests/Quest.h"
#include "game/story/people/ParkCast.h"

using namespace Cutscene;

DESCRIBE(ActionNode) {
    type.Base<Node>();
    type.Field<&ActionNode::DoNotWaitForFinish>();
}

void ActionNode::ForceFinish() {
    CurrentState = State::Completed;
    DebugLog("Action {} finished forcefully", FindType(typeid(*this))->ShortName());
}
Quests::Quest* ActionNode::ParentQuest() const { return ParentStage ? ParentStage->ParentQuest : nullptr; }

// One broken node must not hold up the scene: nothing is saved while it runs.
template <class Call>
static void Guard(ActionNode& node, Call&& call) {
    try {
        call();
    } catch (...) {
        // The exception ends here, and the completed state lets Update take the node out like one
        // that ended normally.
        LogListenerError(std::current_exception());
        node.CurrentState = ActionNode::State::Completed;
    }
}

ActionStage::~ActionStage() = default;

void ActionStage::Add(ActionNode* node) {
    ActionQueue.push_back(node);
    node->ParentStage = this;
}
void ActionStage::Add(std::unique_ptr<ActionNode> node) {
    // Queued before the move, because afterwards the pointer is empty.
    Add(node.get());
    own.push_back(std::move(node));
}

bool ActionStage::Start() {
    if (ActionQueue.empty()) return false;
    IsRunning = true;
    IsFinished = false;
    // Undone in Stop, which is why a quest stage that was started has to be stopped as well.
    if (Owner == StageType::Quest && ParkCast::Instance()) ParkCast::Instance()->DisableCharacters();
    return true;
}

bool ActionStage::Stop() {
    // With the queue empty, a node whose Finish stops the stage again finds nothing to finish
    // twice. Nodes that had not begun are dropped without a call.
    const auto nodes = std::exchange(ActionQueue, {});
    for (auto& node : nodes)
        if (node && node->isRunning()) Guard(*node, [&] { node->Finish(); });
    // Taking the old flag makes sure that a second Stop, or one without a Start, does not enable
    // the characters again.
    const bool wasRunning = std::exchange(IsRunning, false);
    IsFinished = true;
    if (wasRunning && Owner == StageType::Quest && ParkCast::Instance()) ParkCast::Instance()->EnableCharacters();
    return true;
}

void ActionStage::Update() {
    if (!IsRunning) return;
    std::erase_if(ActionQueue, [](auto& node) { return !node; });
    if (ActionQueue.empty()) return void(Stop());
    const auto self = weak_from_this().lock();   // a node may end the scene that it is in

    bool isBlocked = false;
    for (size_t i = 0; i < ActionQueue.size(); ++i) {
        ActionNode& node = *ActionQueue[i];
        if (node.isRunning()) Guard(node, [&] { node.Update(); });
        // Detached nodes do not count here, as IsRunning, unlike isRunning, is true for
        // State::Running alone.
        isBlocked |= node.IsRunning();
    }
    for (size_t i = 0; i < ActionQueue.size(); ++i) {
        ActionNode& node = *ActionQueue[i];
        // One node leaves per call and nothing starts in that call. Take A and B, both to be
        // waited for, where A finishes within its Start: the first Update starts A, the second
        // removes it, the third starts B. If A has DoNotWaitForFinish, B starts in the first
        // Update too.
        if (node.IsCompleted()) return void(ActionQueue.erase(ActionQueue.begin() + static_cast<std::ptrdiff_t>(i)));
        if (node.CurrentState != ActionNode::State::Waiting || isBlocked) continue;
        Guard(node, [&] { node.Start(); });
        // Looked up again by index, because Start may have ended the scene and emptied the queue.
        if (i < ActionQueue.size() && !ActionQueue[i]->DoNotWaitForFinish) return;
    }
}

void ActionStage::ForceFinish() {
    const auto nodes = std::exchange(ActionQueue, {});
    for (auto& node : nodes)
        if (node) Guard(*node, [&] { node->IsRunning() ? node->Finish() : node->ForceFinish(); });
}

void ActionStage::ForceFinishUpTo(const std::type_info* kind) {
    // A copy, since a forced node may change the queue. The nodes stay in the real queue as
    // completed, and Update clears them out one per call.
    const auto nodes = ActionQueue;
    for (auto& node : nodes) {
        if (!node) continue;
        const Cutscene::ActionNode& each = *node;
        if (kind && typeid(each) == *kind) return;
        Guard(*node, [&] { node->ForceFinish(); });
    }
}

void ActionStage::Reset() {
    for (auto& node : ActionQueue) node->CurrentState = ActionNode::State::Waiting;
}

bool ActionStage::UpdateConditions() {
    constexpr int kMostWeight = 10;
    if (BaseWeight <= 0) return false;
    // BaseWeight itself is capped: 15 becomes 10 in both fields.
    Weight = BaseWeight = std::min(BaseWeight, kMostWeight);
    for (auto& condition : Conditions) {
        condition->Update();
        if (condition->GetState()) continue;
        // BaseWeight is kept, so Weight comes back at a later call when the conditions hold.
        // Conditions after the failing one are not updated this time.
        Weight = 0;
        return false;
    }
    return true;
}

std::shared_ptr<ActionStage> ActionStage::Duplicate(bool clone) {
    // Resets this stage's own nodes, so it must not be in the middle of playing. Clones are made
    // after that and begin as waiting.
    Reset();
    auto copy = std::make_shared<ActionStage>();
    for (auto& node : ActionQueue) {
        // Without clone the nodes are shared, and Add makes the copy their ParentStage; the two
        // stages can't be played side by side.
        if (!clone) copy->Add(node.Get());
        else copy->Add(std::unique_ptr<ActionNode>(static_cast<ActionNode*>(node->Clone().release())));
    }
    copy->ParentQuest = ParentQuest;
    copy->IsRunning = IsRunning;
    copy->IsFinished = IsFinished;
    copy->Name = Name;
    copy->Owner = Owner;
    copy->ActionOwner = ActionOwner;
    return copy;
}

std::shared_ptr<ActionStage> ActionStage::DuplicateWithConditions(bool clone) {
    auto copy = Duplicate(clone);
    for (auto& condition : Conditions) {
        ConditionNode* used = condition;
        if (clone) {
            // The copy owns its cloned conditions, while its Conditions list merely refers to
            // them.
            copy->own.push_back(condition->Clone());
            used = static_cast<ConditionNode*>(copy->own.back().get());
        }
        used->ParentStage = copy.get();
        copy->Conditions.push_back(used);
    }
    copy->BaseWeight = BaseWeight;
    copy->Weight = Weight;
    return copy;
}
