#pragma once

#include "engine/scene/World.h"

class UIRect;

enum class Sibling { SetAsFirstSibling = 0, SetAsLastSibling = 1 };

// Copies of a component's whole object, beside it or somewhere else.
struct InstantiateExtension {
    template <class T>
    static T* InstantiateClone(const T* item, Sibling sibling = Sibling::SetAsFirstSibling) {
        return Place(Clone(item), *item->object, item->object->Parent(), item->object->Position(), sibling);
    }
    // At the parent's place.
    template <class T>
    static T* InstantiateClone(const T* item, SceneObject* parent, Sibling sibling) {
        return Place(Clone(item), *item->object, parent, parent->Position(), sibling);
    }
    // The same place within another parent.
    static UIRect* InstantiateClone(const UIRect* item, UIRect* parent, Sibling sibling, bool active);

 private:
    template <class T>
    static T* Place(T* copy, const SceneObject& original, SceneObject* parent, Vec3 position, Sibling sibling) {
        PlaceObject(*copy->object, original, parent, position, sibling);
        return copy;
    }
    static void PlaceObject(SceneObject& copy, const SceneObject& original, SceneObject* parent, Vec3 position, Sibling sibling);
};
