#include "game/core/EventManager.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/TypeInfo.h"

void Core::EventManager::AddHandler(IEventHandler* handler) {
    auto& handlers = m_HandleList.Get();
    for (const Entry& entry : handlers) {
        if (!entry.alive() || entry.handler != handler) continue;
        const TypeInfo* type = FindType(typeid(*handler));
        throw std::logic_error(fmt::format("Handler {} already exist!", type ? type->name : typeid(*handler).name()));
    }
    auto* object = dynamic_cast<Object*>(handler);
    Ref<Object> reference = object;
    handlers.push_back({handler, [reference, bound = object != nullptr] { return !bound || reference; }});
}
