#pragma once

#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Routine.h"

class SceneObject;
struct Argument;
struct Description;
struct RoutineRun;
template <class T>
struct TypeTraits;

enum class Inactive { Skipped, Included };

// What a scene object can do. Its life, in this order:
//   WhenCreated    once, inside the call that made it, when all of the copy exists; for what is made inactive, at the
//                  first activation (its methods work before that)
//   WhenEnabled    at every change: object active in the scene and component enabled
//   WhenStarted    once, before its first EachFrame and never inside the creating call
//   EachFrame, EachFrameLate, EachPhysicsStep
//   WhenDisabled   at every change back, and before the end
//   WhenDestroyed  once; from its end on, every reference to the component reads as none
// Only the most derived override runs; it calls its base when it wants to. An error ends the callback, not the frame.
class Component : public Object {
 public:
    ~Component() override;

    SceneObject* object = nullptr;   // the object it belongs to; never none after the constructor

    bool IsEnabled() const { return enabled; }          // its own flag
    void SetEnabled(bool value);
    bool IsActiveAndEnabled() const;                    // the object is active in the scene, too
    bool WasCreated() const { return created; }
    uint64_t Serial() const { return serial; }          // grows with every component that is made

    virtual void WhenAttached() {}   // at once when it is put on its object, in templates, too; before its fields are set
    virtual void WhenCreated() {}
    virtual void WhenEnabled() {}
    virtual void WhenStarted() {}
    virtual void EachFrame() {}
    virtual void EachFrameLate() {}
    virtual void EachPhysicsStep() {}
    virtual void WhenDisabled() {}
    virtual void WhenDestroyed() {}
    virtual void WhenPaused(bool /*paused*/) {}
    virtual void WhenFocused(bool /*focused*/) {}
    virtual void WhenQuitting() {}

    // Runs a routine of this component. Its first stretch runs inside this call. It ends with the component, or when
    // the object is deactivated; not when only the component is disabled.
    RoutineHandle Run(Routine routine);
    void StopAllRoutines();   // also from inside one of them

    // Another component of the same object, by kind or interface; none when there is none.
    template <class T>
    T* Get() const;
    // Calls an operation by name on this component; false when it has none of that name.
    bool Call(std::string_view operation, const Argument& argument);

 private:
    friend struct Description;
    friend class SceneObject;
    friend class World;
    friend class FramePass;

    void Hear(void (Component::*callback)(), const char* name);   // an error ends this callback and nothing else
    void Rest();                                                  // leaves the frame's passes and hears of it

    uint64_t serial = 0;   // order of creation: the order of every pass
    int order = 0;         // declared place before or after all others
    uint8_t callbacks = 0;
    bool enabled = true, created = false, live = false, started = false, startQueued = false, ending = false;
    Pin objectMemory;
    std::vector<RoutineHandle> routines;
};

// Which passes of a frame visit a type. Only overridden operations are ever called.
enum FrameCallback : uint8_t { CallsFrame = 1, CallsLate = 2, CallsPhysics = 4 };

template <class T>
    requires std::is_base_of_v<Component, T>
struct TypeTraits<T> {
    static uint32_t Callbacks() {
        using Plain = void (Component::*)();
        return (std::is_same_v<decltype(&T::EachFrame), Plain> ? 0 : CallsFrame) |
               (std::is_same_v<decltype(&T::EachFrameLate), Plain> ? 0 : CallsLate) |
               (std::is_same_v<decltype(&T::EachPhysicsStep), Plain> ? 0 : CallsPhysics);
    }
};
