#include "game/match3/pieces/panther/Panther.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"

DESCRIBE(Panther) {
    type.Base<Chip>();
    type.Fields<&Panther::moveSpeed, &Panther::picture, &Panther::front, &Panther::back, &Panther::side>();
}

// It is none of the chips that fall, are counted and mixed.
void Panther::WhenCreated() {
    FindParts();
    FieldAssistant::main->CacheItem(this);
}
void Panther::WhenDestroyed() {
    if (FieldAssistant::main) FieldAssistant::main->RemoveCachedItem(this);
}

void Panther::Look(Vec2 direction) {
    if (!picture || (direction.x == 0 && direction.y == 0)) return;
    picture->sprite = direction.x != 0 ? side : direction.y > 0 ? back
                                                                : front;
    picture->flipX = direction.x > 0;
}

Routine Panther::MoveToRoutine(Ref<Slot> target) {
    const Vec3 start = object->Position(), end = target->object->Position();
    Look(Vec2(end - start));
    AnimationExtension::PlayAnimation(animController, "PantherWalk");
    const float duration = Distance(start, end) / std::max(moveSpeed, 0.1f);
    for (float time = 0; time < duration; time += FrameSeconds()) {
        object->SetPosition(Lerp(start, end, time / duration));
        co_await NextFrame();
    }
    object->SetPosition(end);
    target->SetChip(this);
}

void Panther::Meow() {
    AnimationExtension::PlayAnimation(animController, "PantherMeow");
    AudioAssistant::Shot("Meow");
}

bool Panther::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
