#pragma once

#include "game/story/cutscenes/Node.h"

namespace Cutscene {

// Reports that the quest of its scene is done. The last scene of a quest always ends with one.
class TrackQuestCompletedNode : public ActionNode {
 public:
    void Start() override;
    void ForceFinish() override;

 private:
    void Report() const;
};

}   // namespace Cutscene
