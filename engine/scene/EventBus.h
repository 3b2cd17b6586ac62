#pragma once

#include <algorithm>
#include <functional>
#include <typeinfo>
#include <vector>

#include "engine/base/Object.h"
#include "engine/scene/World.h"

[[noreturn]] void RefuseSecondHandler(const std::type_info& type);

// Tells all who registered for an interface, in the order in which they came. Each kind of handler has a bus of its
// own; the interfaces derived from it are what there is to hear. Whoever is an engine object is forgotten with it, all
// others take their own leave.
template <class Handler>
class EventBus {
 public:
    static void AddHandler(Handler* handler) {   // a second time is an error
        for (const Entry& entry : entries.Get())
            if (entry.handler == handler && !entry.object.IsLost()) RefuseSecondHandler(typeid(*handler));
        entries->push_back({handler, dynamic_cast<Object*>(handler)});
    }
    static void RemoveHandler(Handler* handler) {
        auto isIt = [handler](const Entry& entry) { return entry.handler == handler; };
        auto found = std::find_if(entries->begin(), entries->end(), isIt);
        if (found != entries->end()) entries->erase(found);
    }
    template <class Handlers>
    static void AddHandlers(const Handlers& handlers) {
        for (auto& handler : handlers) AddHandler(&*handler);
    }
    template <class Handlers>
    static void RemoveHandlers(const Handlers& handlers) {
        for (auto& handler : handlers) RemoveHandler(&*handler);
    }

    // Who is added meanwhile hears of it, too. When one leaves meanwhile, the one after it is passed over. An error ends
    // the notification.
    template <class T>
    static void Notify(const std::function<void(T&)>& action) {
        auto& all = entries.Get();
        for (size_t i = 0; i < all.size(); ++i)
            if (T* listener = As<T>(all[i])) action(*listener);
    }
    template <class T>
    static void NotifyFirst(const std::function<void(T&)>& action) {
        for (const Entry& entry : entries.Get())
            if (T* listener = As<T>(entry)) return action(*listener);
    }
    template <class T>
    static void NotifyLast(const std::function<void(T&)>& action) {
        auto& all = entries.Get();
        for (size_t i = all.size(); i-- > 0;)
            if (T* listener = As<T>(all[i])) return action(*listener);
    }

 private:
    struct Entry {
        Handler* handler;
        Ref<Object> object;   // of a handler that is one, and may be gone
    };
    template <class T>
    static T* As(const Entry& entry) { return entry.object.IsLost() ? nullptr : dynamic_cast<T*>(entry.handler); }

    static inline WorldValue<std::vector<Entry>> entries;
};
