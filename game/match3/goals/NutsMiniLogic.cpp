#include "game/match3/goals/NutsMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/LevelData.h"

using Match3Engine::Constants;

DESCRIBE(NutsMiniLogic) { type.Base<SpawnMiniLogic>(); }

void NutsMiniLogic::Initialize(const FieldData& fieldData) {
    Begin(fieldData.nuts.chance, fieldData.nuts.max, Constants::Nut, Constants::Nut);
    _complete = true;
    _ice = fieldData.nuts.ice;
}

void NutsMiniLogic::WhenBorn(Chip& chip) {
    auto* ice = _ice ? ContentAssistant::main->GetItem<Ability>(Constants::ICE_CHESTNUT_ABILITY) : nullptr;
    if (!ice) return;
    ice->ReadCell({});
    chip.AddAbility(ice, SetParent::Yes);
    chip.bonus = Chip::BonusType::Bonus;
}
