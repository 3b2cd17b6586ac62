#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

class UICanvas;
class UIControl;
class UIFitter;
class UIGraphic;
class UIGroup;
class UILayoutGroup;
class UIMask;

enum class Edge { Left, Right, Bottom, Top };
enum class Axis { Horizontal, Vertical };

// A rectangle of the user interface. Its sides hang on the parent's rectangle by the anchors (0 to 1 from the lower
// left); `position` is where its pivot lies from there, `sizeDelta` what it adds to the anchored size. The object's own
// origin is the pivot. Every change takes effect at once, here and below.
class UIRect : public Component, public PlaceGuest {
 public:
    ~UIRect() override;
    static UIRect& Of(SceneObject& object);                // adds one where there is none

    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vec2 min, Vec2 max) { anchorMin = min, anchorMax = max, Apply(); }
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 value) { pivot = value, Apply(); }
    Vec2 AnchoredPosition() const { return position; }
    void SetAnchoredPosition(Vec2 value) { position = value, Apply(); }
    Vec2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vec2 value) { sizeDelta = value, Apply(); }

    Vec2 Size() const { return size; }
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    void SetSize(Vec2 value);                              // whatever the anchors are
    void SetSize(Axis axis, float value);
    void SetInset(Edge edge, float inset, float size);     // hangs it on that side of the parent
    Rect LocalRect() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
    void WorldCorners(Vec3 corners[4]) const;              // lower left, upper left, upper right, lower right
    bool Contains(Vec2 worldPoint) const;
    UIRect* Above() const;                                 // the parent's rectangle, none at the top
    uint32_t Version() const { return version; }           // changes with every change of its size

    void Apply();

    void WhenAttached() override;
    void WhenCreated() override { Apply(); }
    void WhenEnabled() override { TellAbove(); }
    void WhenDisabled() override { TellAbove(); }
    void PlaceWasSet() override;
    void ParentWasChanged() override { Apply(); }
    void FamilyWasChanged() override;

    // What its object is for the user interface; its components say so while they are enabled.
    struct Parts {
        std::vector<UIGraphic*> graphics;
        UIGroup* group = nullptr;
        UIMask* mask = nullptr;
        UIControl* control = nullptr;
        UILayoutGroup* layout = nullptr;
        UIFitter* fitter = nullptr;
        UICanvas* canvas = nullptr;      // also while it is disabled
    };
    Parts parts;

 private:
    friend struct Description;
    Vec2 AnchorPoint() const;   // where the anchors put the pivot, from the parent's pivot
    bool HangsOnParent() const;
    void TellAbove() const;

    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, position, sizeDelta{100, 100};
    Vec2 size{100, 100};
    uint32_t version = 1;
    bool applying = false;
};
