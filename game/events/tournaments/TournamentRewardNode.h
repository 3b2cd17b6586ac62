#pragma once

#include "game/story/cutscenes/Node.h"

class TournamentPart;

namespace Cutscene {

// The end of a tournament: the player's place first, then what it brings. The tournament puts this node behind its scene.
class TournamentRewardNode : public ActionNode {
 public:
    void SetTournament(TournamentPart& part);
    void Start() override;
    void ForceFinish() override;

 private:
    void ShowResult();
    void GiveReward();

    Ref<TournamentPart> m_TournamentPart;
};

}   // namespace Cutscene
