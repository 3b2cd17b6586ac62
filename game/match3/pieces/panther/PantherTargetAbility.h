#pragma once

#include "game/match3/pieces/panther/PantherPathAbility.h"

// A place that the panther wants to reach.
class PantherTargetAbility : public PantherGround {
 public:
    void Collect();
    bool OnClick(IHandlerVisitor& visitor) override;   // fruit that lies on it comes first
};
