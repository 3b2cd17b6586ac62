#include "game/park/buildings/TriggeredObject.h"

#include <algorithm>
#include <utility>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/core/VantorExtensions.h"

DESCRIBE(TriggeredObject) { type.Base<Component>(); }
DESCRIBE(AnimatedTriggeredObject) {
    type.Base<TriggeredObject>();
    type.Fields<&AnimatedTriggeredObject::animators, &AnimatedTriggeredObject::boolValue,
                &AnimatedTriggeredObject::mask>();
}

void TriggeredObject::WhenEnabled() { watching = Run(Watch()); }
void TriggeredObject::WhenDisabled() {
    watching.Stop();
    here.clear();
}

// Nobody in the park runs so fast that he is missed.
Routine TriggeredObject::Watch() {
    while (true) {
        LookAround();
        co_await Seconds(0.2f);
    }
}

void TriggeredObject::LookAround() {
    constexpr float kBeforeAll = 1000;
    std::vector<Ref<Collider>> now;
    for (const RayHit& hit : World::Current().Part<Colliders>().CastAll({object->Position() - Vec3{0, 0, kBeforeAll}, {0, 0, 1}}))
        if (hit.collider->object != object) now.push_back(hit.collider);
    const auto before = std::exchange(here, now);
    auto isIn = [](const auto& all, const auto& one) { return std::ranges::find(all, one) != all.end(); };
    for (auto& body : before)
        if (body && !isIn(now, body)) OnTriggerExit(*body->object);
    for (auto& body : now)
        if (body && !isIn(before, body)) OnTriggerEnter(*body->object);
}

void AnimatedTriggeredObject::OnTriggerEnter(const SceneObject& body) {
    if (!VantorExtensions::Contains(mask, body.layer)) return;
    for (auto& animator : animators)
        if (animator && animator->IsInitialized()) animator->SetBool(boolValue, true);
}
