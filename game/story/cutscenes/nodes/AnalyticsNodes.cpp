#include "game/story/cutscenes/nodes/AnalyticsNodes.h"

#include "engine/base/Describe.h"
#include "game/analytics/AnalyticsController.h"

using namespace Cutscene;

DESCRIBE(AnalyticsTutorialStepNode) {
    type.Base<ActionNode>();
    type.Field("TutorialStepID", &AnalyticsTutorialStepNode::TutorialStepID);
}
DESCRIBE(AnalyticsTournamentTutorSeqNode) {
    type.Base<ActionNode>();
    type.Field("tutorialStepId", &AnalyticsTournamentTutorSeqNode::tutorialStepId);
}

void AnalyticsTutorialStepNode::Do() {
    if (AnalyticsController::HasInstance()) AnalyticsController::Instance()->TutorialStep(TutorialStepID);
}
void AnalyticsTournamentTutorSeqNode::Do() {
    if (AnalyticsController::HasInstance()) AnalyticsController::Instance()->TrackTournamentTutorSeq(tutorialStepId);
}
