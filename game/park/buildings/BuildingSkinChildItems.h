#pragma once

#include "game/park/buildings/BuildingSkinComponent.h"

// Parts of a look: what lies below its object comes and goes, piece by piece in the kinds that follow. Spare: no
// building has any of these yet.
class BuildingSkinChildItem : public BuildingSkinComponent {
 public:
    Tween tween;   // under way

    void ForceSetSkin(bool value) override;
    void SetSkin(bool value, BuildingTransitionType type) override;

 protected:
    bool _value = false;
};

// All of it fades, in or out.
class BuildingSkinHideChildItem : public BuildingSkinChildItem {
 public:
    enum class Visible { notVisible = 0, visible = 1 };

    bool dependentWithState = false;               // fades in when it comes and out when it goes; else always to `alpha`
    Visible alpha = Visible::notVisible;
    float duration = 1, delayDuration = 1;         // seconds
    Easing ease = Easing::Linear;
    Color color;
    std::vector<Ref<SpriteRenderer>> renderers;    // none: all of it

    void SetSkin(bool value, BuildingTransitionType type) override;
    void OnComplete() override { object->SetActive(_value); }

 private:
    void Write(Color newColor);
};

namespace BuildingChildItems {

// One piece, with its place in time.
struct ChildItem {
    Ref<SceneObject> child;
    float duration = 0.2f, delayDuration = 0;      // seconds

 protected:
    bool IsDue(float time, float deltaTime) const { return delayDuration <= time && time <= delayDuration + duration + deltaTime; }
};

// Places and sizes as the child's parent sees them.
struct ChildMoveItem : ChildItem {
    float maxDistanceDelta = 0.015f;               // so near it is there
    Vec3 startPosition, endPosition;
    void Begin() const { child->SetLocalPosition(startPosition); }
    void End() const { child->SetLocalPosition(endPosition); }
    void Step(float time, float deltaTime) const;
};
struct ChildScaleItem : ChildItem {
    float maxScaleDelta = 0.15f;
    Vec3 startScale, endScale;
    void Begin() const { child->SetLocalScale(startScale); }
    void End() const { child->SetLocalScale(endScale); }
    void Step(float time, float deltaTime) const;
};

}   // namespace BuildingChildItems

// Pieces that come one after the other, on one clock.
template <class Item>
class BuildingSkinPieces : public BuildingSkinChildItem {
 public:
    float duration = 1;                            // seconds
    Easing ease = Easing::Linear;
    std::vector<Item> childItems;

    void SetSkin(bool value, BuildingTransitionType type) override;
    void OnComplete() override;

 protected:
    virtual bool BeginsAtStart() const { return true; }

 private:
    void Step(float newTime);

    float time = 0;
};

class BuildingSkinMoveChildItem : public BuildingSkinPieces<BuildingChildItems::ChildMoveItem> {
 public:
    enum class MovementType { From = 0, To = 1 };  // from where they start, or from where they are
    MovementType movementType = MovementType::From;

 protected:
    bool BeginsAtStart() const override { return movementType == MovementType::From; }
};
class BuildingSkinScaleChildItem : public BuildingSkinPieces<BuildingChildItems::ChildScaleItem> {};
