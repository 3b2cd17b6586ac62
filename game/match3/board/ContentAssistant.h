#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/scene/World.h"

// Every slot, chip, layer and effect of the board is a copy of a template, which is asked for by its name alone. It lies
// anywhere in the bundle; nobody keeps a list of them.
class ContentAssistant : public Component {
 public:
    struct ContentAssistantItem {
        Ref<SceneObject> item;
        std::string category;   // for whoever reads the list
    };
    static inline WorldValue<Ref<ContentAssistant>> main;
    std::string bundle;                         // where templates lie; none: only those of the list
    std::vector<ContentAssistantItem> cItems;   // these go before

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
    bool HasItem(std::string_view key) { return Find(key) != nullptr; }
    SceneObject* Find(std::string_view key);   // the template itself; none without a word when it is missing

    void WhenCreated() override;

 private:
    template <class T>
    static T* PartOf(SceneObject* copy) {
        return copy ? copy->Get<T>() : nullptr;
    }

    std::unordered_map<std::string, Ref<SceneObject>> content;   // by name, all that were asked for; none: there is none
    std::unordered_set<std::string> missing;                     // the log has them once
};
