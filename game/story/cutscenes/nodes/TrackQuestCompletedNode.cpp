#include "game/story/cutscenes/nodes/TrackQuestCompletedNode.h"

#include "engine/base/Describe.h"
#include "game/quests/Quest.h"
#include "game/story/cutscenes/ActionStage.h"

DESCRIBE(Cutscene::TrackQuestCompletedNode) { type.Base<Cutscene::ActionNode>(); }

namespace Cutscene {

void TrackQuestCompletedNode::Report() const {
    if (const Quests::Quest* quest = ParentQuest()) quest->Report(true);
}
void TrackQuestCompletedNode::Start() {
    ActionNode::Start();
    Report();
    Finish();
}
void TrackQuestCompletedNode::ForceFinish() {
    ActionNode::ForceFinish();
    Report();
}

}   // namespace Cutscene
