#include "game/story/cutscenes/nodes/OnlineNodes.h"

#include "engine/base/Describe.h"
#include "game/online/accounts/Achievements.h"
#include "game/online/windows/UIFBSharingWindow.h"
#include "game/ui/windows/UIMainController.h"

using namespace Cutscene;

DESCRIBE(UnlockAchievementNode) {
    type.Base<ActionNode>();
    type.Field<&UnlockAchievementNode::achievementId>();
}
DESCRIBE(OpenFBSharingWindowNode) {
    type.Base<OpenWindowNode>();
    type.Field<&OpenFBSharingWindowNode::ShareItemId>();
}

void UnlockAchievementNode::Do() {
    if (Achievements* achievements = Achievements::Instance()) achievements->TryReportAchievement(achievementId);
}

bool OpenFBSharingWindowNode::OpenWindow() {
    if (auto* window = FindWindow<UIFBSharingWindow>(NameId)) window->m_ShareItemId = ShareItemId;
    return OpenWindowNode::OpenWindow();
}
