#include "game/core/MonoSingleton.h"

#include <vector>

#include "engine/base/Log.h"
#include "engine/base/TypeInfo.h"

static void Collect(const SceneObject& at, bool (*isOne)(Component*), std::vector<Component*>& found) {
    if (!at.IsActive()) return;
    for (Component* component : at.Components())
        if (isOne(component)) found.push_back(component);
    for (const SceneObject* child : at.Children()) Collect(*child, isOne, found);
}

Component* SearchInstance(const std::type_info& type, bool (*isOne)(Component*), const char* tag) {
    std::vector<Component*> all;
    for (const Scene* scene : World::Current().scenes.All())
        for (const SceneObject* root : scene->Roots()) Collect(*root, isOne, all);
    if (all.size() > 1)
        Log::Error("{} Something went really wrong - there should never be more than 1 {}! Reopening the scene might fix it. ",
                   tag, FindType(type)->name);
    return all.empty() ? nullptr : all.front();
}

void ReportExistingInstance(const std::type_info& type, const SceneObject& object) {
    Log::Write(Log::Kind::Warning,
               fmt::format("[MonoSingleton]: You trying to create instance of {}, but it is already existing!", FindType(type)->name),
               object.Path());
}

std::string ShortTypeName(const std::type_info& type) { return std::string(FindType(type)->ShortName()); }
