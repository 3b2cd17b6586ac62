#pragma once

#include <string>

#include "game/story/cutscenes/nodes/InstantNode.h"

class Building;

// What the story builds. A name that no building has changes nothing, and the scene goes on.
namespace Cutscene {

class BuildingBaseNode : public InstantNode {
 public:
    std::string BuildingName;

 protected:
    ::Building* Building() const;
};

class BuildingProgressNode : public BuildingBaseNode {
 public:
    std::string ProgressSkin;

 protected:
    void Do() override;
};
class BuildingProgressLastSkinNode : public BuildingBaseNode {
 protected:
    void Do() override;
};
class BuildingCraftStageNode : public BuildingBaseNode {
 public:
    std::string CraftStage;

 protected:
    void Do() override;
};
class BuildingShopSkinNode : public BuildingBaseNode {
 public:
    std::string CurrentSkin;

 protected:
    void Do() override;
};

// Begins the work on it. The time of the scene's quest passes here, unless it has none.
class BuildingBuildNode : public BuildingBaseNode {
 public:
    std::string ProgressSkin;
    bool _ignoreQuestTimer = false;

 protected:
    void Do() override;
};
class BuildingFinishNode : public BuildingBaseNode {
 protected:
    void Do() override;
};

// It is finished, and the player chooses its look; then the scene goes on.
class BuildingCustomizeNode : public BuildingBaseNode {
 public:
    float delay = 0;   // seconds until he may
    void Start() override;

 protected:
    void Do() override;

 private:
    void OpenChoice();
    void StartQuestTimer();
};

// He tries on a look of the park's shop.
class BuildingCustomizeShopNode : public BuildingBaseNode {
 public:
    std::string skinName;
    void Start() override;

 protected:
    void Do() override;   // skipped: takes it off again

 private:
    std::string m_LastSkin;
};

class BusinessBuildNode : public InstantNode {
 public:
    std::string BusinessName;
    int ZoneId = 0;

 protected:
    void Do() override;
};
class IncreaseBusinessLevelActionNode : public InstantNode {
 public:
    std::string BusinessName;
    int Level = 0;

 protected:
    void Do() override;
};

}   // namespace Cutscene
