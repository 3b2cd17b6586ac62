#pragma once

#include "engine/base/Routine.h"
#include "game/match3/board/IBoardStep.h"
#include "game/match3/pieces/Collectible.h"

// A jar of jam. Nothing breaks it; it wants to come down into a basket.
class Juice : public Collectible, public IBoardStep {
 public:
    void DestroyChipFunction(bool notify);
    void Step(float seconds) override;
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    void WhenCreated() override;

 private:
    Routine CollectRoutine();
    bool _doubleCollectBlock = false;   // it was offered to the goals once
};
