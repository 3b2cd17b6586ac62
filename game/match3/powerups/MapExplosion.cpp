#include "game/match3/powerups/MapExplosion.h"

#include "engine/scene/SceneObject.h"
#include "game/match3/board/FieldAssistant.h"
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
    const Slot& center = *context.parentSlot->slot;
    float longest = 0;
    for (auto [dx, dy] : _explosionMap) {
        Slot* slot = FieldAssistant::main->GetSlot(center.x + dx, center.y + dy);
        if (!slot) continue;
        Chip* chip = slot->EmptyAbilityList() ? slot->GetChip() : nullptr;
        float delay = 0;
        if (chip && !chip->collapseToPowerup && chip->explosionStressEnable)
            delay = Blast::Push(*chip, *slot, center.object->Position(), context.Radius, Blast::Reach::Explodes);
        longest = std::max(longest, delay);
        Blast::Explode(*slot, _explosionType, delay);
        Blast::Flash(*slot);
    }
    return longest;
}

void MapExplosion::DoExplosionImpulse(Bomb& context) {
    for (auto [dx, dy] : *_impulseMap) {
        Slot* slot = FieldAssistant::main->GetSlot(context.X() + dx, context.Y() + dy);
        Chip* chip = slot && slot->EmptyAbilityList() ? slot->GetChip() : nullptr;
        if (chip && chip->explosionStressEnable)
            Blast::Push(*chip, *slot, context.object->Position(), context.Radius, Blast::Reach::OnlyPushes);
    }
}
