#pragma once

#include <vector>

#include "engine/scene/Component.h"

// Something in an event's window that joins in what the window does. Kinds of windows have kinds of their own.
class UIEventHandler : public Component {};

// Those who joined, in their order.
class UIEventSystem : public Component {
 public:
    std::vector<Ref<UIEventHandler>> handlers;

    void AddHandler(UIEventHandler* handler) { handlers.emplace_back(handler); }   // spare
    void InsertHandler(UIEventHandler* handler) { handlers.emplace(handlers.begin(), handler); }   // spare
    void RemoveHandler(UIEventHandler* handler) { std::erase(handlers, handler); }   // spare

    template <class T, class Action>
    void Call(Action&& action) const {
        for (auto& handler : std::vector(handlers))   // one may leave meanwhile
            if (T* fits = dynamic_cast<T*>(handler.Get())) action(*fits);
    }
};
