#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "game/match3/view/PooledEffect.h"

// The hundreds of short effects of a level are few copies, shown again and again. The longest rested comes first.
class PoolManager : public Component {
 public:
    std::vector<Ref<SceneObject>> pooled;   // templates beside those of the ContentAssistant; each one's name is its group's

    using Memento = PooledEffect::Memento;
    // Shows an effect; none when there is no such group. Without a place it appears where it was before.
    PooledEffect* Pop(std::string_view group, const std::optional<Memento>& state = {});
    template <class T>
    T* Pop(std::string_view group, const std::optional<Memento>& state = {}) {
        return dynamic_cast<T*>(Pop(group, state));
    }
    // For whoever wants no more than to show one: on the pool of the running level, if there is one.
    static void Show(std::string_view group, Vec3 position, Quat rotation = {});
    // Back to its group. One that rests there already stays as it is; one without a group is destroyed.
    void Push(std::string_view group, PooledEffect* item);

    void WhenCreated() override;

 private:
    SceneObject* FindPrototype(std::string_view group) const;

    struct Pool {
        Ref<SceneObject> prototype;
        std::vector<Ref<PooledEffect>> idle;   // the one that came back first is first
    };
    std::map<std::string, Pool, std::less<>> _poolList;
    std::set<std::string, std::less<>> missing;   // the log has them once
};
