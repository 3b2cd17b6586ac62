#include "game/match3/goals/LevelMiniLogic.h"

#include "engine/base/Describe.h"

DESCRIBE(LevelMiniLogic) { type.Base<Component>(); }

void LevelMiniLogic::ResetAll() {
    _playing = true;
    _complete = _failed = _finished = false;
    StopAllRoutines();
}
