#pragma once

#include "engine/base/Routine.h"
#include "game/core/BoosterType.h"

// When a step of a lesson is over.
struct FUECondition {
    bool isFinished = false;

    virtual ~FUECondition() = default;
    virtual Routine Wait() = 0;
};
struct FUEEmptyCondition : FUECondition {   // at once
    Routine Wait() override;
};
struct FUEWaitForSecondsCondition : FUECondition {
    float time = 0;
    Routine Wait() override;
};
struct FUEWaitUntilClickCondition : FUECondition {   // anywhere but in the hole, or after so many seconds
    float time = 20;
    Routine Wait() override;
};
struct FUEWaitUntilMoveCondition : FUECondition {
    int movesCount = 1;
    Routine Wait() override;
};
struct FUEWaitUntilBoosterWasteStepData : FUECondition {   // the player has one less
    BoosterType boosterType{};
    Routine Wait() override;
};
struct FUEWaitUntilButtonClickedStepData : FUECondition {
    Routine Wait() override;
};
