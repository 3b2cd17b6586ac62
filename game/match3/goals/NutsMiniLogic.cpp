#include "game/match3/goals/NutsMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/pieces/Acorn.h"

using Match3Engine::Constants;

DESCRIBE(NutsMiniLogic) { type.Base<SpawnMiniLogic>(); }

void NutsMiniLogic::Initialize(const FieldData& fieldData) {
    Begin(fieldData.nuts.chance, fieldData.nuts.max, Constants::Nut, typeid(Acorn));
    _complete = true;
    _ice = fieldData.nuts.ice;
}

void NutsMiniLogic::WhenBorn(Chip& chip) {
    if (_ice && FieldAssistant::main->AddLayer(Constants::ICE_CHESTNUT_ABILITY, chip))
        chip.bonus = Chip::BonusType::Bonus;
}
