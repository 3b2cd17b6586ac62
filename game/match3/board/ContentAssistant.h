#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/scene/World.h"

// Every slot, chip, layer and effect of the board is a copy of one of these templates.
class ContentAssistant : public Component {
 public:
    struct ContentAssistantItem {
        Ref<SceneObject> item;
        std::string category;   // for whoever reads the list
    };
    static inline WorldValue<Ref<ContentAssistant>> main;
    std::vector<ContentAssistantItem> cItems;

    // None, and a line in the log, when there is no template of that name.
    SceneObject* GetItem(std::string_view key);
    SceneObject* GetItem(std::string_view key, Vec3 position);
    SceneObject* GetItem(std::string_view key, Vec3 position, Quat rotation);
    template <class T>
    T* GetItem(std::string_view key) {
        return PartOf<T>(GetItem(key));
    }
    template <class T>
    T* GetItem(std::string_view key, Vec3 position) {
        return PartOf<T>(GetItem(key, position));
    }
    bool HasItem(std::string_view key) const { return content.contains(std::string(key)); }

    void WhenCreated() override;

 private:
    template <class T>
    static T* PartOf(SceneObject* copy) {
        return copy ? copy->Get<T>() : nullptr;
    }

    std::unordered_map<std::string, Ref<SceneObject>> content;   // by the template's own name
    std::unordered_set<std::string> missing;                     // the log has them once
};
