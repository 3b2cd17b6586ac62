#include "game/park/location/Scenery.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/park/location/SeeThrough.h"

DESCRIBE(Scenery) {
    type.Base<Component>();
    type.Fields<&Scenery::faint>();
}

// Its edges are mostly air.
static bool Hides(const SpriteRenderer& thing, const Scenery::Actor& actor) {
    Rect middle = thing.Bounds();
    middle.x += middle.width / 5;
    middle.width *= 3 / 5.f;
    middle.height *= 0.95f;
    return thing.object->Position().y < actor.place.y && middle.Overlaps(actor.area);
}

void Scenery::ShowThose(const std::vector<Actor>& actors) const {
    constexpr float kJustBehind = 0.001f;
    const SceneObject* whole = nullptr;
    for (SpriteRenderer* thing : object->GetAllBelow<SpriteRenderer>()) {
        if (whole && thing->object->IsBelow(whole)) continue;
        whole = thing->object;
        const Actor* farthest = nullptr;
        for (const Actor& actor : actors)
            if (Hides(*thing, actor) && (!farthest || actor.place.y > farthest->place.y)) farthest = &actor;
        SeeThrough::Fade(*thing->object, farthest ? faint : 1);
        Vec3 place = thing->object->LocalPosition();
        place.z = 0;
        if (farthest && thing->color.a <= faint) place.z = farthest->place.z - thing->object->Parent()->ToWorld(place).z + kJustBehind;
        thing->object->SetLocalPosition(place);
    }
}
