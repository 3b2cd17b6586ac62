/*
 * Turns the stage nodes stored in scene assets into ActionStage objects that can be played. Make
 * creates an empty stage and lets the node's SetActions fill it; the nodes are not copied but
 * remain the asset's own. Stages come either as a whole list, appended to the caller's, or singly
 * by name, where an unknown name gives null.
 */
#include "game/story/cutscenes/QuestObject.h"

#include <algorithm>

#include "engine/base/Describe.h"

using namespace Cutscene;

DESCRIBE(ActionStageNode) {
    type.Base<Node>();
    type.Fields<&ActionStageNode::enable, &ActionStageNode::stageName, &ActionStageNode::action>();
}
DESCRIBE(ActionIdleNode) {
    type.Base<Node>();
    type.Fields<&ActionIdleNode::stageName, &ActionIdleNode::weight, &ActionIdleNode::condition,
                &ActionIdleNode::action>();
}
DESCRIBE(QuestObject) {
    type.Base<Asset>();
    type.Fields<&QuestObject::cutSceneName, &QuestObject::stage>();
}
DESCRIBE(IdleObject) {
    type.Base<Asset>();
    type.Fields<&IdleObject::cutSceneName, &IdleObject::stage>();
}

void ActionStageNode::SetActions(ActionStage& stage) {
    for (auto& node : action) {
        if (!node) continue;
        // The node still has the state from its last playing; without this, a scene played a
        // second time would find its nodes completed.
        node->CurrentState = ActionNode::State::Waiting;
        stage.Add(node.Get());
    }
}

void ActionIdleNode::SetActions(ActionStage& stage) {
    stage.Name = stageName;
    stage.Weight = weight;
    for (auto& question : condition) {
        if (!question) continue;
        stage.Conditions.push_back(question);
        // The address stays good after Make returns, because the stage is already on the heap when
        // SetActions runs.
        question->ParentStage = &stage;
    }
    for (auto& node : action)
        if (node) stage.Add(node.Get());
}

template <class StageNode>
static std::shared_ptr<ActionStage> Make(StageNode& from) {
    auto stage = std::make_shared<ActionStage>();
    from.SetActions(*stage);
    return stage;
}
template <class StageNodes>
static auto* Find(StageNodes& nodes, std::string_view stageName) {
    // Of several stages with the same name the first is taken.
    auto found = std::find_if(nodes.begin(), nodes.end(), [&](auto& node) { return node && node->stageName == stageName; });
    return found == nodes.end() ? nullptr : found->Get();
}

void QuestObject::GetActionStages(std::vector<std::shared_ptr<ActionStage>>& stages) {
    // Appends without clearing, which ActionManager relies on to keep the stages that wait
    // already.
    for (auto& node : stage)
        if (node && node->enable) stages.push_back(Make(*node));
}
std::shared_ptr<ActionStage> QuestObject::GetStageByName(std::string_view stageName) {
    // A stage that is not enabled can still be had by its name; GetActionStages leaves it out.
    ActionStageNode* node = Find(stage, stageName);
    if (!node) return nullptr;
    auto made = Make(*node);
    // Set here because SetActions of a quest's stage, unlike that of an idle one, does not pass
    // the name on.
    made->Name = node->stageName;
    return made;
}

void IdleObject::GetActionStages(std::vector<std::shared_ptr<ActionStage>>& stages) {
    for (auto& node : stage)
        if (node) stages.push_back(Make(*node));
}
std::shared_ptr<ActionStage> IdleObject::GetStageByName(std::string_view stageName) {
    ActionIdleNode* node = Find(stage, stageName);
    return node ? Make(*node) : nullptr;
}
