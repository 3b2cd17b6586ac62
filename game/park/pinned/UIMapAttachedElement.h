#pragma once

#include "engine/ui/UIRect.h"

class CameraController;

// Something of the screen that floats over a place in the park, whatever the camera does.
class UIMapAttachedElement : public Component {
 public:
    Ref<UIRect> parentRectTransform;             // none: the one above it
    Ref<UIRect> bordersRectTransform;            // that it stays inside of; may be absent
    Ref<UIRect> elementRectTransform;

    void SetTarget(SceneObject* target, Vec3 offset);
    Vec3 GetMapPosition() const;
    Vec2 GetScreenPlace() const;                 // of that place, as its parent measures
    void UpdatePosition();
    virtual void UpdateState() { UpdatePosition(); }

    void WhenStarted() override;
    void EachFrameLate() override { UpdateState(); }

 protected:
    CameraController* Camera();

    bool _useBordersRect = false;
    bool _staysBelowCounters = false;            // comes down onto its house where they would cover it
    Ref<SceneObject> _targetTransform;
    Vec3 _offset;

 private:
    Ref<CameraController> _cachedCameraController;
};
