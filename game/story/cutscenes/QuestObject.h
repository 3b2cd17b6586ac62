#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/story/cutscenes/ActionStage.h"

namespace Cutscene {

// An asset with stages to play. Two stages made of one asset have the same nodes: only one of them may run at a time.
class IStagesContainer {
 public:
    virtual ~IStagesContainer() = default;
    virtual void GetActionStages(std::vector<std::shared_ptr<ActionStage>>& stages) = 0;   // appends them
    virtual std::shared_ptr<ActionStage> GetStageByName(std::string_view stageName) = 0;   // none when there is none
};

class ActionStageNode : public Node {
 public:
    bool enable = true;
    std::string stageName = "stage";
    std::vector<Ref<ActionNode>> action;

    void SetActions(ActionStage& stage);
};

// One thing that somebody may do when nobody needs him, and when he may.
class ActionIdleNode : public Node {
 public:
    std::string stageName = "idle";
    int weight = 0;
    std::vector<Ref<ConditionNode>> condition;
    std::vector<Ref<ActionNode>> action;

    void SetActions(ActionStage& stage);
};

// A scene.
class QuestObject : public Asset, public IStagesContainer {
 public:
    std::string cutSceneName = "cutscene1";   // for its author
    std::vector<Ref<ActionStageNode>> stage;

    void GetActionStages(std::vector<std::shared_ptr<ActionStage>>& stages) override;
    std::shared_ptr<ActionStage> GetStageByName(std::string_view stageName) override;
};

// What a character does all day.
class IdleObject : public Asset, public IStagesContainer {
 public:
    std::string cutSceneName = "idle1";
    std::vector<Ref<ActionIdleNode>> stage;

    void GetActionStages(std::vector<std::shared_ptr<ActionStage>>& stages) override;
    std::shared_ptr<ActionStage> GetStageByName(std::string_view stageName) override;
};

}   // namespace Cutscene
