#include "game/match3/board/ContentAssistant.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(ContentAssistant::ContentAssistantItem) {
    type.Field("item", &ContentAssistant::ContentAssistantItem::item);
    type.Field("category", &ContentAssistant::ContentAssistantItem::category);
}
DESCRIBE(ContentAssistant) {
    type.Base<Component>();
    type.Field("items", &ContentAssistant::cItems);
}

void ContentAssistant::WhenCreated() {
    main = this;
    for (auto& [item, category] : cItems)
        if (item) content.emplace(item->name, item);
}

SceneObject* ContentAssistant::GetItem(std::string_view key) {
    auto found = content.find(std::string(key));
    if (found != content.end() && found->second) return Clone(found->second.Get());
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
