/*
 * Sets off a single bomb: it destroys the cells of its map, shakes the ring if there is one,
 * collects the bomb, and then waits for the longest push, so the routine does not end before that.
 */
#include "game/match3/powerups/MapExplosion.h"

#include "engine/scene/SceneObject.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/powerups/Blast.h"
#include "game/match3/powerups/Bomb.h"

Routine MapExplosion::Do(Bomb* context) {
    float longest = DoExplosionStress(*context);
    if (_impulseMap) DoExplosionImpulse(*context);
    context->CollectSelf();
    co_await Seconds(longest);
}

float MapExplosion::DoExplosionStress(Bomb& context) {
    return Blast::Destroy(_explosionMap, *context.parentSlot->slot, context.Radius, _explosionType, Blast::Layers::HoldChips);
}
void MapExplosion::DoExplosionImpulse(Bomb& context) {
    Blast::Shake(*_impulseMap, *context.parentSlot->slot, context.object->Position(), context.Radius);
}
