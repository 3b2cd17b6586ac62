#pragma once

#include <string>

#include "game/story/cutscenes/nodes/InstantNode.h"

// How far a new player has come in the story's lessons, for the team's figures.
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
