#include "game/core/RandomGameObject.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(RandomGameObject) {
    type.Base<Component>();
    type.Fields<&RandomGameObject::autoStart, &RandomGameObject::objects>();
    type.Operation("SetRandom", &RandomGameObject::SetRandom);
    type.Operation("HideAll", &RandomGameObject::HideAll);
}
DESCRIBE(InstantiateRandomObject) {
    type.Base<RandomGameObject>();
    type.Field<&InstantiateRandomObject::localOffset>();
}

SceneObject* RandomGameObject::Choose() const {
    if (objects.empty()) return nullptr;
    return objects[static_cast<size_t>(World::Current().random.Below(static_cast<int>(objects.size())))];
}

void RandomGameObject::WhenEnabled() {
    if (autoStart) SetRandom();
}
void RandomGameObject::SetRandom() {
    HideAll();
    if (SceneObject* chosen = Choose()) chosen->SetActive(true);
}
void RandomGameObject::HideAll() {
    for (auto& one : objects)
        if (one) one->SetActive(false);
}

void InstantiateRandomObject::WhenEnabled() {
    if (!autoStart) return;
    HideAll();
    SetRandom();
}
void InstantiateRandomObject::SetRandom() {
    SceneObject* chosen = Choose();
    if (!chosen) return;
    SceneObject* copy = Clone(chosen, object);
    copy->SetLocalPosition(localOffset);
    spawnedGameObjects.push_back(copy);
}
void InstantiateRandomObject::HideAll() {
    for (auto& spawned : spawnedGameObjects)
        if (spawned) Destroy(spawned);
    spawnedGameObjects.clear();
}
