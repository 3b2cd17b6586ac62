#pragma once

#include "game/park/buildings/BaseInteractableGameobject.h"

// A thing that the player may change by resting a finger on it: soon arrows show that something is coming, then it comes.
// A finger that pulls the park along means the park.
class CustomizeInteract : public InteractableObject3D {
 public:
    Ref<SceneObject> arrowIconAttachPoint;   // none: the middle of what can be touched
    bool dragging = false;                   // this touch is settled, one way or the other

    virtual void StartCustomize() {}
    void OnPress(PointerEvent& pointer, float pressDuration) override;
    void OnBreakPress(PointerEvent& pointer) override;

    Vec3 TouchCenter() const { return _cachedCollider ? object->ToWorld(_cachedCollider->center) : object->Position(); }

 private:
    void Settle();
};
