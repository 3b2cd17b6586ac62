#include "game/match3/rules/LevelLogic.h"

#include "engine/base/Describe.h"
#include "game/core/GameController.h"
#include "game/core/StorageController.h"

DESCRIBE(LevelLogic) { type.Base<Component>(); }

void LevelLogic::Initialize(const FieldData&) {
    ++EventCount;
    MovesCount = 50;
}

void LevelLogic::ResetAll() {
    StopAllRoutines();
    MovesCount = EventCount = 0;
    TimeLeft = 0;
}

void LevelLogic::ProcessFirstMove() {
    if (std::exchange(IsFirstMoveMaked, true)) return;
    if (GameController::HasInstance()) {
        GameController::Instance()->Match3LevelStarted(true);
        StorageController::Instance()->SaveAll(true);
    }
    OnFirstMoveMaked.RaiseAndClear();
}
