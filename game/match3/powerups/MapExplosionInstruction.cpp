/*
 * Sets off a bomb's blast around a cell that needs no bomb in it. OfRadius picks the maps for a
 * strength, and Do shakes the ring, destroys the area, shows the effect, and waits as long as the
 * longest push takes.
 */
#include "game/match3/powerups/MapExplosionInstruction.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/powerups/Blast.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

std::shared_ptr<IExplosionInstruction> MapExplosionInstruction::OfRadius(int radius) {
    // A radius out of range is logged but still gives a blast of the nearest known size, so -1
    // acts as 0. The clamped value later serves as an index into the effects.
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

void MapExplosionInstruction::ImpulseProcess(Slot& center) { Blast::Shake(*_impulseMap, center, center.object->Position(), _force); }

// Unlike a bomb it also pushes what lies under layers.
float MapExplosionInstruction::KillProcess(Slot& center) {
    const float longest = Blast::Destroy(_explosionMap, center, _force, _explosionType, Blast::Layers::LetChipsFly);
    // No bomb stands here to be used up, so the middle cell gets a hit of its own.
    center.ProcessExplode(_explosionType);
    Blast::Flash(center);
    return longest;
}
