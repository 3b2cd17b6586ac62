#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/lists/IPoolableObject.h"

// One element of a list on the screen: it shows its origin, a product or a friend. T is a pointer or reference to that.
template <class T>
class UIObject : public Component, public IPoolableObject {
 public:
    const T& Origin() const { return _origin; }
    void SetOrigin(T origin) { _origin = std::move(origin), OnOriginSet(); }

    void InitPool() override {}
    void Reset() override { _origin = T(); }
    virtual void OnOriginSet() {}   // fills in texts and pictures

 protected:
    T _origin{};
};
