/*
 * Works out a rectangle's size and place from its parent's and hands the result down. The setters
 * and the reading of fields end in Apply, which computes the size, moves the object and then does
 * the same for the child rectangles. In the other direction PlaceWasSet turns a move of the object
 * back into a position. Objects find their rectangle through placeGuest.
 */
#include "engine/ui/UIRect.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UICanvases.h"
#include "engine/ui/UILayouts.h"

DESCRIBE(UIRect) {
    type.Base<Component>();
    type.ShortKey("rect");
    type.Fields<&UIRect::anchorMin, &UIRect::anchorMax, &UIRect::pivot, &UIRect::position>();
    type.Field("size", &UIRect::sizeDelta);
    type.AfterReading(&UIRect::Apply);
}

UIRect& UIRect::Of(SceneObject& object) {
    if (object.placeGuest) return *static_cast<UIRect*>(object.placeGuest);
    return *object.Add<UIRect>();
}

UIRect::~UIRect() {
    if (object && object->placeGuest == this) object->placeGuest = nullptr;
}

void UIRect::WhenAttached() {
    object->placeGuest = this;
    if (!(object->LocalPosition() == Vec3{})) PlaceWasSet();   // it stood somewhere before it became a rectangle
}

void UIRect::FamilyWasChanged() {
    if (object->GetScene()) World::Current().Part<UICanvases>().FamilyChanged(*this);
}

void UIRect::TellAbove() const {
    if (UIRect* above = Above()) above->FamilyWasChanged();
}

UIRect* UIRect::Above() const {
    SceneObject* parent = object->Parent();
    return parent ? static_cast<UIRect*>(parent->placeGuest) : nullptr;
}

// A parent without a rectangle is a point. The top one is placed by its canvas.
bool UIRect::HangsOnParent() const { return Above() || (object->Parent() && !parts.canvas); }

Vec2 UIRect::AnchorPoint() const {
    UIRect* above = Above();
    if (!above) return {};
    Vec2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
    // Anchors 0.25 to 0.75 with pivot 0 meet at 0.25; under a parent 200 wide with pivot 0.5 that
    // is -50 from the parent's pivot.
    return (anchor - above->pivot) * above->size;
}

void UIRect::Apply() {
    if (applying) return;
    // While this is set, PlaceWasSet does not take the move below for one from outside.
    applying = true;
    UIRect* above = Above();
    // Anchors 0.25 to 0.75 in a parent 200 wide with a sizeDelta of -20 give 80.
    Vec2 now = (above ? (anchorMax - anchorMin) * above->size : Vec2{}) + sizeDelta;
    bool resized = now.x != size.x || now.y != size.y;
    size = now;
    if (HangsOnParent()) {
        Vec2 place = AnchorPoint() + position;
        object->SetLocalPosition({place.x, place.y, object->LocalPosition().z});
    }
    applying = false;
    if (resized) ++version;
    if (resized && above && above->parts.layout) World::Current().Part<UILayouts>().Mark(*this);
    // Children follow even when the size stayed, as a new pivot shifts their anchor points too.
    // The way down ends at a child without a rectangle.
    for (SceneObject* child : object->Children())
        if (child->placeGuest) static_cast<UIRect*>(child->placeGuest)->Apply();
}

// Somebody moved the object itself: the anchors stay, the position follows.
void UIRect::PlaceWasSet() {
    if (applying) return;
    if (HangsOnParent()) position = Vec2(object->LocalPosition()) - AnchorPoint();
}

void UIRect::SetSize(Vec2 value) {
    UIRect* above = Above();
    // Between anchors 0 and 1 in a parent 200 wide, a wanted width of 150 needs a sizeDelta of
    // -50.
    SetSizeDelta(value - (above ? (anchorMax - anchorMin) * above->size : Vec2{}));
}

void UIRect::SetSize(Axis axis, float value) {
    SetSize(axis == Axis::Horizontal ? Vec2{value, size.y} : Vec2{size.x, value});
}

void UIRect::SetInset(Edge edge, float inset, float length) {
    bool horizontal = edge == Edge::Left || edge == Edge::Right;
    bool far = edge == Edge::Right || edge == Edge::Top;
    float anchor = far ? 1 : 0;
    auto set = [&](float& min, float& max, float& delta, float& place, float pivotHere) {
        min = max = anchor;
        delta = length;
        // Inset 10, length 50 and pivot 0.5 put the pivot 35 from the edge, counted negative from
        // the right or the top.
        place = far ? -inset - length * (1 - pivotHere) : inset + length * pivotHere;
    };
    if (horizontal) set(anchorMin.x, anchorMax.x, sizeDelta.x, position.x, pivot.x);
    else set(anchorMin.y, anchorMax.y, sizeDelta.y, position.y, pivot.y);
    Apply();
}

void UIRect::WorldCorners(Vec3 corners[4]) const {
    Rect r = LocalRect();
    const Matrix& toWorld = object->ToWorld();
    corners[0] = toWorld.TransformPoint({r.x, r.y});
    corners[1] = toWorld.TransformPoint({r.x, r.Top()});
    corners[2] = toWorld.TransformPoint({r.Right(), r.Top()});
    corners[3] = toWorld.TransformPoint({r.Right(), r.y});
}

bool UIRect::Contains(Vec2 worldPoint) const { return LocalRect().Contains(object->ToLocal(worldPoint)); }
