#pragma once

#include <cstdint>
#include <string>

#include "game/story/cutscenes/nodes/InstantNode.h"

// Tell the team how far the player has come in a lesson, and how the game runs meanwhile. Spare: no scene has any of
// these yet.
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

// What is measured counts while it runs: who skips the scene begins and ends nothing.
class KadrelSnapshotNode : public ActionNode {
 public:
    void Start() override;

 protected:
    virtual void Call() = 0;
};

class KadrelStartSnapshotNode : public KadrelSnapshotNode {
 public:
    std::string snapshotName;

 protected:
    void Call() override;
};

class KadrelStartTimedSnapshotNode : public KadrelSnapshotNode {
 public:
    std::string snapshotName;
    int64_t duration = 0;

 protected:
    void Call() override;
};

class KadrelEndSnapshotNode : public KadrelSnapshotNode {
 protected:
    void Call() override;
};

}   // namespace Cutscene
