#pragma once

#include "game/online/accounts/SocialServices.h"
#include "game/story/cutscenes/nodes/InstantNode.h"
#include "game/story/cutscenes/nodes/WindowNodes.h"

// What a scene tells the world outside.
namespace Cutscene {

class UnlockAchievementNode : public InstantNode {
 public:
    SocialServices::AchievementIds achievementId = SocialServices::AchievementIds::CompleteTutorial;

 protected:
    void Do() override;
};

// A moment for friends; which one stands in OpenGraphSharingSettings.
class OpenFBSharingWindowNode : public OpenWindowNode {
 public:
    std::string ShareItemId;

 protected:
    bool OpenWindow() override;
};

}   // namespace Cutscene
