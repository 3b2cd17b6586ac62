#pragma once

#include <string>
#include <vector>

#include "engine/base/Argument.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/scene/SceneObject.h"

// What a designer wrote under an event in a template: call this operation there, with this value.
//   "onClick": [{"target": "..", "call": "ClickTab", "with": 2}]
// An object itself can be shown and hidden: {"target": "Panel", "call": "SetActive", "with": true}
struct Binding {
    Ref<SceneObject> target;
    std::string component;   // only this kind of component; empty: every one that has the operation
    std::string call;
    Json with;               // absent: the event's own value

    void Call(const Argument& own) const;
    bool IsAnswered() const;   // there is such an operation
};

class BoundEventBase {
 public:
    std::vector<Binding> bindings;

 protected:
    void CallBindings(const Argument& own) const;
};

// An event of a component that templates bind and code listens to. The bindings are called first.
template <class... Args>
class BoundEvent : public BoundEventBase {
 public:
    Event<Args...> listeners;

    template <class... A>
    auto Add(A&&... a) { return listeners.Add(std::forward<A>(a)...); }
    template <class... A>
    void Remove(A&&... a) { listeners.Remove(std::forward<A>(a)...); }

    void Raise(Args... args) const {
        if (!bindings.empty()) CallBindings(Own(args...));
        listeners.Raise(args...);
    }
    void operator()(Args... args) const { Raise(args...); }

 private:
    static Argument Own() { return {}; }
    template <class First, class... Rest>
    static Argument Own(const First& first, const Rest&...) {
        if constexpr (std::is_enum_v<First>) return Argument(static_cast<int>(first));
        else if constexpr (std::is_constructible_v<Argument, const First&>) return Argument(first);
        else return {};   // of a kind that content cannot name, such as a place
    }
};
