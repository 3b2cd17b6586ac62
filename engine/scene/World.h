#pragma once

#include <functional>
#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/Graveyard.h"
#include "engine/base/Random.h"
#include "engine/base/Routine.h"
#include "engine/platform/Threads.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

// The stretches of a frame that other rooms fill. Those of the scene itself lie between them:
//   Window, Input | physics steps | starts, per-frame calls | due routines | Tweens, Animation | late calls |
//   end-of-frame waits | destruction | Layout, Drawing
enum class Pass { Window, Input, Tweens, Animation, Layout, Drawing, Count };

// Components to visit each frame, in their declared order and then in the order of their creation.
class FramePass {
 public:
    void Join(Component* component);
    void Leave(Component* component);
    enum class Unstarted { Skipped, Included };   // what came after this frame's starts
    void Run(void (Component::*call)(), const char* name, Unstarted unstarted = Unstarted::Skipped);

 private:
    struct Entry {
        int order;
        uint64_t serial;
        Component* component;
        bool operator<(const Entry& o) const { return order != o.order ? order < o.order : serial < o.serial; }
    };
    std::vector<Entry> entries, joining;
    bool walking = false, hasGaps = false;
};

// All that lives while the game runs. A test makes a world, plays, and drops it; the next one starts clean.
class World {
 public:
    World();
    ~World();
    World(const World&) = delete;
    static World& Current();        // the newest one; asked on the main thread only
    static bool Exists();

    Clock clock;
    Random random;
    Routines routines{clock};
    Scenes scenes{*this};

    void Frame(float realSeconds);  // one frame, whole
    void RunFor(float seconds, float frameSeconds = 1 / 60.f);

    // The only thing to call from another thread: `action` runs at the start of the next frame. A thread that may
    // outlive the world keeps a copy of `mainThread`.
    void Post(std::function<void()> action) { mainThread.Post(std::move(action)); }
    MainThread mainThread;

    // The state of another room (tweens, sounds, the screen), made at the first question and dropped with the world,
    // newest first.
    template <class T>
    T& Part();
    template <class T>
    T* FindPart();                  // none when nobody has asked for it yet
    void OnPass(Pass pass, std::function<void()> call);

    // Everything loaded of a kind or interface, in the order of the scenes and their trees.
    template <class T>
    std::vector<T*> FindAll(Inactive inactive = Inactive::Skipped) const;
    template <class T>
    T* Find(Inactive inactive = Inactive::Skipped) const;
    SceneObject* FindObject(std::string_view name) const;   // active ones only
    bool IsDoomed(const Object* object) const;              // it will be destroyed at the end of this frame

    // The application goes to the background and comes back, gains and loses focus, ends in an orderly way.
    void SetPaused(bool paused);
    void SetFocused(bool focused);
    void Quit();                    // asks for the end; the main loop looks at WantsToEnd
    bool WantsToEnd() const { return wantsToEnd; }
    bool IsPaused() const { return paused; }
    bool IsFocused() const { return focused; }   // who comes to life later hears of changes only

    static constexpr float kPhysicsStep = 0.02f;

 private:
    friend class SceneObject;
    friend class Component;
    friend class Scenes;
    template <class T>
    friend class WorldValue;
    friend SceneObject* Clone(const SceneObject* original, SceneObject* parent, Keep keep);
    friend Component* CloneComponent(const Component* original, SceneObject* parent, Keep keep);
    friend void Destroy(Object* object, float seconds);
    friend void DestroyNow(SceneObject* object);
    friend void DestroyNow(Component* component);

    void RunPass(Pass pass);
    void RunStarts();
    void RunPhysics();
    void RunDestructions();
    SceneObject* CopyInto(const SceneObject& original, SceneObject* parent, Keep keep, const Component* wanted, Component** found);
    void DestroyTree(SceneObject* object);
    void DestroyAlone(Component* component);
    void EndComponent(Component* component);
    template <class Call>
    void TellAll(Call&& call);

    void* FindPart(const std::type_info& type) const;
    void KeepPart(const std::type_info& type, void* part, void (*drop)(void* part));
    struct Value {
        virtual ~Value() = default;
    };
    std::unique_ptr<Value>& ValueAt(size_t index);
    template <class T>
    struct ValueOf : Value {
        T value{};
    };

    World* previous;
    uint64_t nextSerial = 1;
    FramePass framePass, latePass, physicsPass;
    std::vector<Ref<Component>> toStart;
    struct Doomed {
        Ref<Object> object;
        double due;
    };
    std::vector<Doomed> doomed;
    Graveyard graveyard;
    float physicsDebt = 0;
    bool paused = false, focused = true, wantsToEnd = false;

    std::vector<std::function<void()>> passes[static_cast<int>(Pass::Count)];
    std::unordered_map<std::type_index, std::shared_ptr<void>> parts;
    std::vector<std::type_index> partOrder;
    std::vector<std::unique_ptr<Value>> values;
};

// A copy of an object and all below it. References inside the copied tree point into the copy, those to other things
// are shared. When the original is active, the copy is alive before this returns. Without a parent it joins the
// active scene.
SceneObject* Clone(const SceneObject* original, SceneObject* parent = nullptr, Keep keep = Keep::LocalPlace);
template <class T>
    requires std::is_base_of_v<Component, T>
T* Clone(const T* original, SceneObject* parent = nullptr, Keep keep = Keep::LocalPlace);
Component* CloneComponent(const Component* original, SceneObject* parent, Keep keep);

// A new, empty, active object. Without a parent it joins the active scene.
SceneObject* NewObject(std::string name, SceneObject* parent = nullptr);

// At the end of the frame, or after so many seconds of game time. A component alone, or an object with all below it.
void Destroy(Object* object, float seconds = 0);
// At once: when this returns the callbacks have run and every reference reads as none.
void DestroyNow(SceneObject* object);
void DestroyNow(Component* component);

// The commonest questions to the clock.
inline float FrameSeconds() { return World::Current().clock.frameSeconds; }
inline double GameTime() { return World::Current().clock.gameTime; }

size_t NextWorldValue();

// A value that the game calls class-wide, kept by the world and not by the program:
//   static WorldValue<Ref<SessionAssistant>> main;
template <class T>
class WorldValue {
    static constexpr bool kIsPlain = std::is_trivially_copyable_v<T>;

 public:
    WorldValue() = default;
    explicit WorldValue(T initial)
        requires kIsPlain
        : initial(initial) {}
    WorldValue(const WorldValue&) = delete;

    T& Get() const;
    operator T&() const { return Get(); }
    T& operator=(T value) const { return Get() = std::move(value); }
    auto operator->() const {
        if constexpr (requires(T t) { t.operator->(); }) return Get().operator->();
        else return &Get();
    }
    explicit operator bool() const { return static_cast<bool>(Get()); }

 private:
    struct Empty {};
    std::conditional_t<kIsPlain, T, Empty> initial{};   // what is more than a number begins empty
    const size_t index = NextWorldValue();
};

// --- how it works

template <class T>
T& World::Part() {
    if (T* known = FindPart<T>()) return *known;
    T* part;
    if constexpr (std::is_constructible_v<T, World&>) part = new T(*this);
    else part = new T();
    KeepPart(typeid(T), part, [](void* made) { delete static_cast<T*>(made); });
    return *part;
}
template <class T>
T* World::FindPart() {
    return static_cast<T*>(FindPart(typeid(T)));
}
template <class T>
std::vector<T*> World::FindAll(Inactive inactive) const {
    std::vector<T*> all;
    for (Scene* scene : scenes.All())
        for (SceneObject* root : scene->Roots()) {
            auto found = root->GetAllBelow<T>(inactive);
            all.insert(all.end(), found.begin(), found.end());
        }
    return all;
}
template <class T>
T* World::Find(Inactive inactive) const {
    for (Scene* scene : scenes.All())
        for (SceneObject* root : scene->Roots())
            if (T* found = root->GetBelow<T>(inactive)) return found;
    return nullptr;
}
template <class T>
    requires std::is_base_of_v<Component, T>
T* Clone(const T* original, SceneObject* parent, Keep keep) {
    return static_cast<T*>(CloneComponent(original, parent, keep));
}
template <class T>
T& WorldValue<T>::Get() const {
    auto& kept = World::Current().ValueAt(index);
    if (kept) return static_cast<World::ValueOf<T>*>(kept.get())->value;
    auto* made = new World::ValueOf<T>;   // it may ask for other values meanwhile
    if constexpr (kIsPlain) made->value = initial;
    World::Current().ValueAt(index).reset(made);
    return made->value;
}
