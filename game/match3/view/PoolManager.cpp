#include "game/match3/view/PoolManager.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(PoolManager) {
    type.Base<Component>();
    type.Field("pooled", &PoolManager::pooled);
}

void PoolManager::WhenCreated() {
    for (auto& prototype : pooled)
        if (prototype) _poolList[prototype->name].prototype = prototype;
}

PooledEffect* PoolManager::Pop(std::string_view group, const std::optional<Memento>& state) {
    auto found = _poolList.find(group);
    if (found == _poolList.end()) {
        if (missing.emplace(group).second) Log::Error("There is no effect named {}", group);
        return nullptr;
    }
    Pool& pool = found->second;
    std::erase_if(pool.idle, [](auto& effect) { return !effect; });
    PooledEffect* effect;
    if (pool.idle.empty()) {
        effect = Clone(pool.prototype.Get(), object)->Get<PooledEffect>();
    } else {
        effect = pool.idle.front();
        pool.idle.erase(pool.idle.begin());
    }
    if (state) effect->SetState(*state);
    effect->OnPoolExit();
    return effect;
}

void PoolManager::Push(std::string_view group, PooledEffect* item) {
    if (!item || item->IsIdle()) return;
    auto found = _poolList.find(group);
    if (found == _poolList.end()) return Destroy(item->object);
    item->OnPoolEnter();
    found->second.idle.push_back(item);
}
