#include "game/match3/powerups/MapExplosionInstruction.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/powerups/Blast.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

std::shared_ptr<IExplosionInstruction> MapExplosionInstruction::OfRadius(int radius) {
    int known = std::clamp(radius, 0, Constants::BOMB_MAX_RADIUS);
    if (known != radius) Log::Error("No explosion has the radius {}", radius);
    return std::make_shared<MapExplosionInstruction>(
        Constants::GetExplosionMap(known), &Constants::GetImpulseMap(known), known, Interact::Explosion::Fire);
}

Routine MapExplosionInstruction::Do(Slot* center) {
    if (_impulseMap) ImpulseProcess(*center);
    float longest = KillProcess(*center);
    if (PoolManager* pool = SessionAssistant::main->Pool())
        pool->Pop(Constants::BombCrushEffects.at(static_cast<size_t>(_force)),
                  PoolManager::Memento{center->object->Position()});
    co_await Seconds(longest);
}

void MapExplosionInstruction::ImpulseProcess(Slot& center) {
    for (auto [dx, dy] : *_impulseMap) {
        Slot* slot = FieldAssistant::main->GetSlot(center.x + dx, center.y + dy);
        Chip* chip = slot && slot->EmptyAbilityList() ? slot->GetChip() : nullptr;
        if (chip && chip->explosionStressEnable)
            Blast::Push(*chip, *slot, center.object->Position(), _force, Blast::Reach::OnlyPushes);
    }
}

// Unlike a bomb it also pushes what lies under layers.
float MapExplosionInstruction::KillProcess(Slot& center) {
    float longest = 0;
    for (auto [dx, dy] : _explosionMap) {
        Slot* slot = FieldAssistant::main->GetSlot(center.x + dx, center.y + dy);
        if (!slot) continue;
        Chip* chip = slot->GetChip();
        float delay = 0;
        if (chip && !chip->collapseToPowerup && chip->explosionStressEnable)
            delay = Blast::Push(*chip, *slot, center.object->Position(), _force, Blast::Reach::Explodes);
        longest = std::max(longest, delay);
        Blast::Explode(*slot, _explosionType, delay);
        Blast::Flash(*slot);
    }
    center.ProcessExplode(_explosionType);
    Blast::Flash(center);
    return longest;
}
