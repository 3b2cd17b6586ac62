#include "game/match3/goals/JuiceMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/ice/IceMushroom.h"

DESCRIBE(JuiceMiniLogic) { type.Base<SpawnMiniLogic>(); }

void JuiceMiniLogic::Initialize(const FieldData& fieldData) {
    const Jam& jam = fieldData.jam;
    const bool isJuice = jam.jamId == Match3Engine::Constants::GsChipType::Juice;
    Begin(jam.chance, jam.max, jam.jamId, isJuice ? typeid(Juice) : typeid(IceMushroom));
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
