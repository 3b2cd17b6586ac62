#include "game/match3/powerups/Blast.h"

#include "engine/scene/SceneObject.h"
#include "game/core/InvokeHelper.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/Slot.h"

using Match3Engine::Constants;

float Blast::Push(Chip& chip, const Slot& slot, Vec3 middle, int radius, Reach reach) {
    Vec3 way = slot.object->Position() - middle;
    float distance = std::max(way.Length(), kSamePlace), size = static_cast<float>(radius + 1);
    float force = Constants::BOMB_IMPULSE_FACTOR * (reach == Reach::Explodes ? size / distance : distance / size);
    return chip.PlayImpulse(way.Normalized(), force, Constants::BOMB_IMPULSE_DURATION);
}

void Blast::Explode(Slot& slot, Interact::Explosion type, float delay) {
    InvokeHelper::Invoke(
        [slot = Ref<Slot>(&slot), type] {
            if (slot) slot->ProcessExplode(type);
        },
        delay);
}

void Blast::Flash(Slot& slot) { slot.HideSelection(1.3f, 0.2f); }   // which begins with the full light
