#include "game/match3/goals/JuiceMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/LevelData.h"

DESCRIBE(JuiceMiniLogic) { type.Base<SpawnMiniLogic>(); }

void JuiceMiniLogic::Initialize(const FieldData& fieldData) {
    const Jam& jam = fieldData.jam;
    Begin(jam.chance, jam.max, jam.jamId, jam.GoalId());
    _total = jam.total;
    _bornCount = OnField();
}

void JuiceMiniLogic::EachFrame() {
    SpawnMiniLogic::EachFrame();
    _complete = _complete || _bornCount >= _total;
}

void JuiceMiniLogic::ResetAll() {
    SpawnMiniLogic::ResetAll();
    _total = _bornCount = 0;
}
