#pragma once

#include <string>

#include "game/story/cutscenes/nodes/InstantNode.h"

// Tell how far the player has come in a lesson.
namespace Cutscene {

class AnalyticsTutorialStepNode : public InstantNode {
 public:
    std::string TutorialStepID;

 protected:
    void Do() override;
};

class AnalyticsTournamentTutorSeqNode : public InstantNode {
 public:
    int tutorialStepId = 0;

 protected:
    void Do() override;
};

}   // namespace Cutscene
