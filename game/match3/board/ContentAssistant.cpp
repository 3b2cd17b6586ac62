/*
 * Finds templates by name and hands out copies of them. Listed templates enter the map at
 * creation, so they win over those of the bundle, which is asked only for names not yet in the
 * map.
 */
#include "game/match3/board/ContentAssistant.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(ContentAssistant::ContentAssistantItem) {
    type.Fields<&ContentAssistant::ContentAssistantItem::item, &ContentAssistant::ContentAssistantItem::category>();
}
DESCRIBE(ContentAssistant) {
    type.Base<Component>();
    type.Field<&ContentAssistant::bundle>();
    type.Field("items", &ContentAssistant::cItems);
}

void ContentAssistant::WhenCreated() {
    main = this;
    // emplace keeps the first of two items with the same name.
    for (auto& [item, category] : cItems)
        if (item) content.emplace(item->name, item);
}

SceneObject* ContentAssistant::Find(std::string_view key) {
    // A new name starts as null and stays so if nothing is found, so a miss is remembered and the
    // bundle is not asked again.
    auto [found, isNew] = content.try_emplace(std::string(key));
    if (isNew && !bundle.empty()) found->second = World::Current().Part<Assets>().Get<SceneObject>(bundle, key);
    return found->second;
}

SceneObject* ContentAssistant::GetItem(std::string_view key) {
    if (SceneObject* item = Find(key)) return Clone(item);
    if (missing.emplace(key).second) Log::Error("Cant find item {}", key);
    return nullptr;
}
SceneObject* ContentAssistant::GetItem(std::string_view key, Vec3 position) {
    SceneObject* item = GetItem(key);
    if (item) item->SetPosition(position);
    return item;
}
SceneObject* ContentAssistant::GetItem(std::string_view key, Vec3 position, Quat rotation) {
    SceneObject* item = GetItem(key, position);
    if (item) item->SetRotation(rotation);
    return item;
}
