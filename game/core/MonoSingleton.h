#pragma once

#include "engine/scene/World.h"

// What the single-instance bases say when the scene does not hold exactly one of a kind.
Component* SearchInstance(const std::type_info& type, bool (*isOne)(Component*), const char* tag);
void ReportExistingInstance(const std::type_info& type, const SceneObject& object);
std::string ShortTypeName(const std::type_info& type);

// Base of the game's managers: components of which one may exist at a time. The first to come to life stays; a later
// duplicate destroys its whole object. A manager with a WhenCreated or WhenQuitting of its own replaces the base's.
template <class T>
class MonoSingleton : public Component {
 public:
    // The live instance, else the first found in the loaded scenes, else none. It never creates one.
    static T* Instance() {
        Ref<T>& known = _instance;
        if (!known) known = Search("[MonoSingleton]");
        return known;
    }
    // Looks at the known instance only.
    static bool HasInstance() { return World::Exists() && _instance.Get(); }
    static T* Known() { return HasInstance() ? _instance.Get() : nullptr; }   // without a search or a line in the log
    static T* CreateInstance(bool dontDestroyOnLoad) {
        if (_instance.Get()) return _instance.Get();
        if (T* found = Search("[MonoSingleton]:")) {
            _instance.Get() = found;
            ReportExistingInstance(typeid(T), *found->object);
            return found;
        }
        SceneObject* holder = NewObject(ShortTypeName(typeid(T)));
        _instance.Get() = holder->Add<T>();
        if (dontDestroyOnLoad) World::Current().scenes.KeepAcrossLoads(holder);
        return _instance.Get();
    }

    virtual void Init() {}   // once, for the instance that stays

    void WhenCreated() override {
        if (_instance.Get() && _instance.Get() != static_cast<T*>(this)) return DestroyNow(object);
        _instance.Get() = static_cast<T*>(this);
        Init();
    }
    void WhenDestroyed() override {   // overrides call this
        if (_instance.Get() == static_cast<T*>(this)) _instance.Get() = nullptr;
    }
    void WhenQuitting() override { _instance.Get() = nullptr; }

 private:
    static T* Search(const char* tag) {
        auto isOne = [](Component* component) { return dynamic_cast<T*>(component) != nullptr; };
        return static_cast<T*>(SearchInstance(typeid(T), isOne, tag));
    }
    static inline WorldValue<Ref<T>> _instance;
};

// A light base that makes its instance at the first question. For new managers take MonoSingleton.
template <class T>
class SimpleMonoSingleton : public Component {
 public:
    static T* Instance() {
        if (!_instance.Get()) _instance.Get() = NewObject(ShortTypeName(typeid(T)))->template Add<T>();
        return _instance.Get();
    }

 private:
    static inline WorldValue<Ref<T>> _instance;
};
