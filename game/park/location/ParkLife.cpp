#include "game/park/location/ParkLife.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/World.h"
#include "game/content/sound/AudioManager.h"
#include "game/park/location/IdleFigure.h"
#include "game/park/location/SwayingSprite.h"

DESCRIBE(ParkLife) {
    type.Base<InteractableObject3D>();
    type.Fields<&ParkLife::leaves, &ParkLife::shortestPause, &ParkLife::longestPause>();
}

// --- by itself

void ParkLife::WhenEnabled() {
    if (leaves) Run(DropLeaves());
}

Routine ParkLife::DropLeaves() {
    Random& random = World::Current().random;
    co_await NextFrame{};   // the plants are there by then
    std::vector<Ref<SwayingSprite>> plants;
    for (auto* plant : object->GetAllBelow<SwayingSprite>())
        if (plant->leaves.a > 0) plants.push_back(plant);
    while (leaves && !plants.empty()) {
        co_await Seconds(random.Between(shortestPause, longestPause));
        // The first one that is seen, from a place in the list that is another one each time.
        const size_t count = plants.size(), first = static_cast<size_t>(random.Below(static_cast<int>(count)));
        for (size_t i = 0; i < count; ++i) {
            SwayingSprite* plant = plants[(first + i) % count];
            if (!plant || !plant->IsVisible()) continue;
            DropLeaf(*plant);
            break;
        }
    }
}

// From somewhere in its crown.
void ParkLife::DropLeaf(const SwayingSprite& plant) {
    Random& random = World::Current().random;
    const Rect& area = plant.Bounds();
    const Vec2 from{area.x + area.width * random.Between(0.25f, 0.75f), area.y + area.height * random.Between(0.45f, 0.75f)};
    leaves->Emit({.position = leaves->object->ToLocal(from), .color = plant.leaves});
}

// --- under a finger

// What stands lower is nearer, and hides what is behind it.
template <class T>
static T* FindNearest(const std::vector<T*>& things, Vec2 place, Rect (*area)(const T&)) {
    T* nearest = nullptr;
    for (T* thing : things)
        if (area(*thing).Contains(place) && (!nearest || thing->object->Position().y < nearest->object->Position().y)) nearest = thing;
    return nearest;
}

void ParkLife::OnClick(PointerEvent& pointer) {
    const Vec2 place = pointer.worldPoint;
    auto* somebody = FindNearest<IdleFigure>(object->GetAllBelow<IdleFigure>(), place, [](const IdleFigure& figure) { return figure.Area(); });
    auto* plant = FindNearest<SwayingSprite>(object->GetAllBelow<SwayingSprite>(), place, [](const SwayingSprite& sprite) { return sprite.Bounds(); });
    if (somebody && (!plant || somebody->object->Position().y < plant->object->Position().y)) return somebody->Answer();
    if (!plant) return;
    plant->Shake();
    if (AudioManager* audio = AudioManager::Instance()) audio->PlaySceneSound("TapLeaves");
    if (leaves && plant->leaves.a > 0)
        for (int i = 0; i < 3; ++i) DropLeaf(*plant);
}
