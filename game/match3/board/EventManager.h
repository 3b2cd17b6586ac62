#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "engine/scene/World.h"

namespace Match3Engine::Core::EventSystem {

// Marks who may listen on the board's bus. The interfaces of Handlers.h say what there is to hear.
class IEventHandler {
 public:
    virtual ~IEventHandler() = default;
};

// The bus of a level: tells all who registered for an interface, in the order in which they came. Each takes its own
// leave.
class EventManager {
 public:
    static void AddHandler(IEventHandler* handler);   // a second time is an error
    static void RemoveHandler(IEventHandler* handler);
    template <class Handlers>
    static void AddHandlers(const Handlers& handlers) {
        for (auto& handler : handlers) AddHandler(&*handler);
    }
    template <class Handlers>
    static void RemoveHandlers(const Handlers& handlers) {
        for (auto& handler : handlers) RemoveHandler(&*handler);
    }

    // Who is added meanwhile hears of it, too. When one leaves meanwhile, the one after it is passed over.
    template <class T>
    static void Notify(const std::function<void(T&)>& handleAction) {
        auto& handlers = _handleList.Get();
        for (size_t i = 0; i < handlers.size(); ++i)
            if (T* listener = As<T>(handlers[i])) handleAction(*listener);
    }
    template <class T>
    static void NotifyFirst(const std::function<void(T&)>& handleAction) {
        for (auto& handler : _handleList.Get())
            if (T* listener = As<T>(handler)) return handleAction(*listener);
    }
    template <class T>
    static void NotifyLast(const std::function<void(T&)>& handleAction) {
        auto& handlers = _handleList.Get();
        for (size_t i = handlers.size(); i-- > 0;)
            if (T* listener = As<T>(handlers[i])) return handleAction(*listener);
    }

 private:
    struct Entry {
        IEventHandler* handler;
        Ref<Object> object;   // of a handler that is one, and may be gone
    };
    template <class T>
    static T* As(const Entry& entry) {
        return entry.object.IsLost() ? nullptr : dynamic_cast<T*>(entry.handler);
    }

    static inline WorldValue<std::vector<Entry>> _handleList;
};

}   // namespace Match3Engine::Core::EventSystem
