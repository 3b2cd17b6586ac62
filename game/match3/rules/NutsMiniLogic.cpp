#include "game/match3/rules/NutsMiniLogic.h"

#include "engine/base/Describe.h"
#include "game/match3/engine/Chip.h"
#include "game/match3/engine/Constants.h"
#include "game/match3/engine/ContentAssistant.h"
#include "game/match3/rules/LevelData.h"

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
