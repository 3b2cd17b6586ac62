#include "game/economy/products/Match3Sources.h"

#include "engine/base/Describe.h"
#include "game/core/BoosterType.h"
#include "game/core/SafeSum.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/rules/LevelLogic.h"

DESCRIBE(Products::Match3MovesSource) { type.Base<Products::ProductSource>(); }
DESCRIBE(Products::Match3PowerUpSource) {
    type.Base<Products::ProductSource>();
    type.Field("m_Radius", &Products::Match3PowerUpSource::m_Radius);
}
DESCRIBE(Products::Match3ReturnLizzardSource) { type.Base<Products::ProductSource>(); }

namespace Products {

void Match3MovesSource::DoAction(int count) {
    SessionAssistant::SetMovesCount(SafeSum(SessionAssistant::MovesCount(), count));
    if (SessionAssistant::MovesCount() > 0) SessionAssistant::main->ContinueSession();
}

static BoosterType BoosterOf(int radius) {
    switch (radius) {
        case 1: return BoosterType::Bomb;
        case 2: return BoosterType::Dynamite;
        case 3: return BoosterType::Warhead;
        default: return BoosterType::Lightning;
    }
}

void Match3PowerUpSource::DoAction(int count) {
    if (count <= 0) return;
    Match3Engine::Core::EventSystem::EventManager::Notify<IBoosterHandler>(
        [&](auto& handler) { handler.UseBooster(BoosterOf(m_Radius), count); });
    for (int i = 0; i < count; ++i) {
        Chip* powerup = FieldAssistant::main->ReplaceRandomChipToPowerup(m_Radius, true);
        if (powerup && powerup->parentSlot) SessionAssistant::main->CreateEffect(powerup->parentSlot->object->Position());
    }
}

void Match3ReturnLizzardSource::DoAction(int count) {
    if (LevelLogic* level = SessionAssistant::logic.Get().Get()) level->ApplyGoods(ReturnLizards{count});
}

}   // namespace Products
