#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// Something that appears once, at a place in the world. Spare: no template has any of these yet.
struct ObjectData {
    Vec3 m_position;
    Vec3 m_rotation;   // degrees
    Ref<SceneObject> m_gameObject;
    bool triggered = false;

    void Appear(SceneObject* parent);
};

// An animation makes something appear.
class InstantiateComponent : public Component, public ObjectData {
 public:
    void InstantiateTrigger() { Appear(nullptr); }
    void InstantiateAsChildTrigger() { Appear(object); }
    void ResetTrigger() { triggered = false; }   // it may appear once more
};

// The same for several things, called by their place in the list.
class InstantiateComponentsArray : public Component {
 public:
    std::vector<ObjectData> objects;

    void InstantiateTrigger(int index) { Appear(index, nullptr); }
    void InstantiateAsChildTrigger(int index) { Appear(index, object); }

 private:
    void Appear(int index, SceneObject* parent);
};
