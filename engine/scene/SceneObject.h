#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class Scene;
class TypeInfo;

enum class Keep { WorldPlace, LocalPlace };

// Somebody who places an object in another way (a UI rectangle) and must hear of changes made by hand.
class PlaceGuest {
 public:
    virtual ~PlaceGuest() = default;
    virtual void PlaceWasSet() = 0;
    virtual void ParentWasChanged() = 0;
    virtual void FamilyWasChanged() = 0;   // somebody came, went or changed places below it
};

// A thing in a scene: a name, a place, children in order and components. An object outside of every scene is a
// template: it can be read, changed and cloned, but nothing in it comes to life.
class SceneObject : public Object {
 public:
    explicit SceneObject(std::string name = {});
    ~SceneObject() override;

    std::string name;
    int layer = 0;               // what cameras and touches choose by; children made in code take over their parent's
    PlaceGuest* placeGuest = nullptr;

    // --- activity: its own flag, and that of everything above it
    bool IsActive() const { return active; }
    bool IsActiveInScene() const { return activeInScene; }
    void SetActive(bool value);

    // --- family; the order of children is the order of drawing
    SceneObject* Parent() const { return parent; }
    SceneObject* Root();
    const std::vector<SceneObject*>& Children() const { return children; }
    SceneObject* Child(std::string_view path) const;         // "Panel/Title"; none when missing
    SceneObject* FindBelow(std::string_view name) const;     // at any depth, inactive ones too, depth first
    void SetParent(SceneObject* newParent, Keep keep = Keep::WorldPlace);
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    bool IsBelow(const SceneObject* other) const;            // or the same
    void TellFamilyChanged();                                // to the nearest guest above, itself included
    Scene* GetScene() const { return scene; }
    std::string Path() const;                                // "Canvas/Panel/Title", for people

    // --- place
    Vec3 Position() const;
    void SetPosition(Vec3 world);
    Vec3 LocalPosition() const { return localPosition; }
    void SetLocalPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat world);
    Quat LocalRotation() const { return localRotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 Angles() const { return Rotation().ToEuler(); }     // degrees
    void SetAngles(Vec3 degrees) { SetRotation(Quat::FromEuler(degrees)); }
    Vec3 LocalAngles() const { return localRotation.ToEuler(); }
    void SetLocalAngles(Vec3 degrees) { SetLocalRotation(Quat::FromEuler(degrees)); }
    Vec3 LocalScale() const { return localScale; }
    void SetLocalScale(Vec3 scale);
    Vec3 WorldScale() const;
    const Matrix& ToWorld() const;
    Vec3 ToWorld(Vec3 localPoint) const { return ToWorld().TransformPoint(localPoint); }
    Vec3 ToLocal(Vec3 worldPoint) const;
    uint32_t PlaceVersion() const { return placeVersion; }   // changes with every change of its world place

    // --- components
    template <class T>
    T* Add() { return static_cast<T*>(Add(typeid(T))); }
    Component* Add(const TypeInfo& type);
    template <class T>
    T* Get() const;                                                          // the first of that kind or interface
    template <class T>
    T* GetOrAdd() { return Get<T>() ? Get<T>() : Add<T>(); }
    template <class T>
    std::vector<T*> GetAll() const;
    template <class T>
    T* GetBelow(Inactive inactive = Inactive::Skipped) const;                // itself first, then depth first
    template <class T>
    std::vector<T*> GetAllBelow(Inactive inactive = Inactive::Skipped) const;
    template <class T>
    T* GetAbove() const;                                                     // itself first
    const std::vector<Component*>& Components() const { return components; }

    // A copy that stands outside of every scene, as this one may.
    std::unique_ptr<SceneObject> CopyOutside() const;

    // Calls an operation by name on every component that has it; a routine is started there. False when none has it.
    bool Call(std::string_view operation, const Argument& argument);
    bool Call(std::string_view operation);

 private:
    friend class World;
    friend class Scenes;
    friend class Component;

    Component* Add(const std::type_info& type);
    SceneObject* CopyTree(class CopyWork& work) const;
    void EnterScene(Scene* newScene);
    void Detach();
    void PlaceChanged(bool byHand = true);
    void MarkMoved();
    // Brings the cached activity up to date below here, and tells all whom it concerns.
    void UpdateActivity();
    void CollectChanged(bool parentActive, std::vector<Ref<SceneObject>>& changed);
    static void BringToLife(const std::vector<Ref<Component>>& components);
    void PutToRest();

    bool active = true, activeInScene = false, ending = false;
    mutable bool worldIsStale = true;
    mutable uint32_t placeVersion = 1;
    SceneObject* parent = nullptr;
    Scene* scene = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;
    Vec3 localPosition, localScale{1, 1, 1};
    Quat localRotation;
    mutable Matrix world;
};

// --- lookups

template <class T>
T* SceneObject::Get() const {
    for (Component* component : components)
        if (T* found = dynamic_cast<T*>(component)) return found;
    return nullptr;
}
template <class T>
std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> all;
    for (Component* component : components)
        if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
    return all;
}
template <class T>
T* SceneObject::GetBelow(Inactive inactive) const {
    if (inactive == Inactive::Skipped && !active) return nullptr;
    if (T* own = Get<T>()) return own;
    for (SceneObject* child : children)
        if (T* found = child->GetBelow<T>(inactive)) return found;
    return nullptr;
}
template <class T>
std::vector<T*> SceneObject::GetAllBelow(Inactive inactive) const {
    std::vector<T*> all;
    auto visit = [&](auto& self, const SceneObject& at) -> void {
        if (inactive == Inactive::Skipped && !at.active) return;
        for (Component* component : at.components)
            if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
        for (SceneObject* child : at.children) self(self, *child);
    };
    visit(visit, *this);
    return all;
}
template <class T>
T* SceneObject::GetAbove() const {
    for (const SceneObject* at = this; at; at = at->parent)
        if (T* found = at->Get<T>()) return found;
    return nullptr;
}
template <class T>
T* Component::Get() const { return object->Get<T>(); }
