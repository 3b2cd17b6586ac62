/*
 * Holds the listeners of a level's bus. Each entry pairs a handler with the engine object behind
 * it, which tells whether that handler is still there.
 */
#include "game/match3/board/EventManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/TypeInfo.h"

namespace Match3Engine::Core::EventSystem {

void EventManager::AddHandler(IEventHandler* handler) {
    auto& handlers = _handleList.Get();
    for (const Entry& entry : handlers) {
        // An entry whose object is lost is no duplicate, even at the same address.
        if (entry.handler != handler || entry.object.IsLost()) continue;
        const TypeInfo* type = FindType(typeid(*handler));
        throw std::logic_error(fmt::format("Handler {} already exist!", type ? type->name : typeid(*handler).name()));
    }
    handlers.push_back({handler, dynamic_cast<Object*>(handler)});
}

void EventManager::RemoveHandler(IEventHandler* handler) {
    auto& handlers = _handleList.Get();
    // Removing a handler that never joined changes nothing.
    auto found = std::find_if(handlers.begin(), handlers.end(),
                              [handler](const Entry& entry) { return entry.handler == handler; });
    if (found != handlers.end()) handlers.erase(found);
}

}   // namespace Match3Engine::Core::EventSystem
