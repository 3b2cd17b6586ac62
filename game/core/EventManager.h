#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "engine/base/Event.h"
#include "engine/scene/EventBus.h"

namespace Core {

// Marks who may listen on the app-wide bus; the interfaces beside it are the events.
struct IEventHandler {
    virtual ~IEventHandler() = default;
};

// The app-wide bus, for long-lived listeners.
class EventManager : public EventBus<IEventHandler> {};

}   // namespace Core

struct EventHelper {
    template <class... P, class... A>
    static void SafeCall(const std::function<void(P...)>& callback, A&&... arguments) {
        if (callback) callback(std::forward<A>(arguments)...);
    }
    template <class... P, class... A>
    static void SafeCall(const Event<P...>& event, A&&... arguments) {
        event.Raise(std::forward<A>(arguments)...);
    }
};

struct GameEventArgs {};

template <class T>
struct ValueChangedArgs : GameEventArgs {
    T Old{}, New{};
    ValueChangedArgs(T from, T to) : Old(from), New(to) {}
};
template <class Args>
using GameEventDelegate = Event<Args>;

// A value that tells of its changes. Copies carry the value of the moment and share the listeners.
template <class T>
class ChangingValue {
 public:
    ChangingValue() = default;
    explicit ChangingValue(T value) : m_value(value) {}
    ChangingValue(T value, std::function<void(T, T)> listener) : m_value(value) { m_OnValueChanged->Add(std::move(listener)); }

    const T& Value() const { return m_value; }
    void SetValue(const T& value) {
        if (Same(m_value, value)) return;
        T old = std::exchange(m_value, value);
        auto listeners = m_OnValueChanged;
        EventHelper::SafeCall(*listeners, old, value);
    }
    Event<T, T>& OnValueChanged() { return *m_OnValueChanged; }   // (old, new)

 private:
    static bool Same(const T& a, const T& b) {
        if constexpr (std::is_same_v<T, Vec3>) return a.x == b.x && a.y == b.y && a.z == b.z;   // to the last bit
        else return a == b;
    }
    T m_value{};
    std::shared_ptr<Event<T, T>> m_OnValueChanged = std::make_shared<Event<T, T>>();
};
