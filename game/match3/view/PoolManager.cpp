/*
 * Lends out effects by the name of their group and takes them back for the next use. Pop finds the
 * group, or founds it from a template of the ContentAssistant, then wakes a resting copy or clones
 * a new one. Push lays a copy to rest, unless its idle flag says that it rests already.
 */
#include "game/match3/view/PoolManager.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/SessionAssistant.h"

DESCRIBE(PoolManager) {
    type.Base<Component>();
    type.Field<&PoolManager::pooled>();
}

void PoolManager::WhenCreated() {
    for (auto& prototype : pooled)
        if (prototype) _poolList[prototype->name].prototype = prototype;
}

SceneObject* PoolManager::FindPrototype(std::string_view group) const {
    ContentAssistant* content = ContentAssistant::main.Get();
    SceneObject* item = content ? content->Find(group) : nullptr;
    // A template without a PooledEffect is refused, because Pop needs that component on the clone.
    return item && item->Get<PooledEffect>() ? item : nullptr;
}

PooledEffect* PoolManager::Pop(std::string_view group, const std::optional<Memento>& state) {
    auto found = _poolList.find(group);
    if (SceneObject* prototype = found == _poolList.end() ? FindPrototype(group) : nullptr) {
        found = _poolList.try_emplace(std::string(group)).first;
        found->second.prototype = prototype;
    }
    if (found == _poolList.end()) {
        if (missing.emplace(group).second) Log::Error("There is no effect named {}", group);
        return nullptr;
    }
    Pool& pool = found->second;
    // A resting copy may have been destroyed meanwhile; its empty ref must not be handed out.
    std::erase_if(pool.idle, [](auto& effect) { return !effect; });
    PooledEffect* effect;
    if (pool.idle.empty()) {
        effect = Clone(pool.prototype.Get(), object)->Get<PooledEffect>();
    } else {
        effect = pool.idle.front();
        pool.idle.erase(pool.idle.begin());
    }
    // The place is set before OnPoolExit plays the particles, so that they do not start where the
    // effect was last.
    if (state) effect->SetState(*state);
    effect->OnPoolExit();
    return effect;
}

void PoolManager::Show(std::string_view group, Vec3 position, Quat rotation) {
    SessionAssistant* session = SessionAssistant::main.Get();
    if (PoolManager* pool = session ? session->Pool() : nullptr) pool->Pop(group, Memento{position, rotation});
}

void PoolManager::Push(std::string_view group, PooledEffect* item) {
    // Without the idle check an effect given back twice would be listed twice and lent to two
    // users at once.
    if (!item || item->IsIdle()) return;
    auto found = _poolList.find(group);
    if (found == _poolList.end()) return Destroy(item->object);
    item->OnPoolEnter();
    found->second.idle.push_back(item);
}
