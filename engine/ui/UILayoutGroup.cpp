/*
 * Ties layout parts to UILayouts and holds the arithmetic that groups share. An enabled part is in
 * the list asked for changes every frame, and a group is also entered in its rectangle's parts. In
 * a rebuild FindChildren comes first, since Measure and Place work on the list it fills; StartOf
 * and PlaceChild then turn padding and alignment into insets from the left or top.
 */
#include "engine/ui/UILayoutGroup.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UILayoutElement.h"
#include "engine/ui/UILayouts.h"

DESCRIBE(UIPadding) {
    type.Fields<&UIPadding::left, &UIPadding::right, &UIPadding::top, &UIPadding::bottom>();
}
DESCRIBE(UIAlignment) {
    type.Value("UpperLeft", UIAlignment::UpperLeft);
    type.Value("UpperCenter", UIAlignment::UpperCenter);
    type.Value("UpperRight", UIAlignment::UpperRight);
    type.Value("MiddleLeft", UIAlignment::MiddleLeft);
    type.Value("MiddleCenter", UIAlignment::MiddleCenter);
    type.Value("MiddleRight", UIAlignment::MiddleRight);
    type.Value("LowerLeft", UIAlignment::LowerLeft);
    type.Value("LowerCenter", UIAlignment::LowerCenter);
    type.Value("LowerRight", UIAlignment::LowerRight);
}
DESCRIBE(UILayoutPart) { type.Base<Component>(); }
DESCRIBE(UILayoutGroup) {
    type.Base<UILayoutPart>();
    type.Fields<&UILayoutGroup::padding, &UILayoutGroup::childAlignment>();
}

void UILayoutPart::MarkForLayout() {
    if (object->IsActiveInScene()) World::Current().Part<UILayouts>().Mark(UIRect::Of(*object));
}
void UILayoutPart::WhenEnabled() {
    World::Current().Part<UILayouts>().parts.push_back(this);
    MarkForLayout();
}
void UILayoutPart::WhenDisabled() {
    // The list holds plain pointers, so a part must leave it when it is switched off.
    std::erase(World::Current().Part<UILayouts>().parts, this);
    MarkForLayout();
}

void UILayoutGroup::WhenEnabled() {
    UIRect::Of(*object).parts.layout = this;
    UILayoutPart::WhenEnabled();
}
void UILayoutGroup::WhenDisabled() {
    UIRect& rect = UIRect::Of(*object);
    // Another group on the same object may have entered itself since; that one stays.
    if (rect.parts.layout == this) rect.parts.layout = nullptr;
    UILayoutPart::WhenDisabled();
}

bool UILayoutGroup::HasChanged() {
    // The rectangle's version stands for its size, so a group resized from outside arranges anew.
    uint32_t size = UIRect::Of(*object).Version();
    bool same = size == shownSize && padding == shownPadding && childAlignment == shownAlignment;
    shownSize = size, shownPadding = padding, shownAlignment = childAlignment;
    return !same;
}

void UILayoutGroup::FindChildren() {
    const World& world = World::Current();
    children.clear();
    for (SceneObject* child : object->Children()) {
        if (!child->placeGuest || !child->IsActive() || world.IsDoomed(child)) continue;
        auto* element = child->Get<UILayoutElement>();
        // Only an enabled element can take its object out of the arrangement.
        if (element && element->IsEnabled() && element->ignoresLayout) continue;
        children.push_back(static_cast<UIRect*>(child->placeGuest));
    }
}

static float LengthOf(const UIRect& rect, Axis axis) { return axis == Axis::Horizontal ? rect.Width() : rect.Height(); }

float UILayoutGroup::Length(Axis axis) const { return LengthOf(UIRect::Of(*object), axis); }

float UILayoutGroup::AlignmentAlong(Axis axis) const {
    // Relies on the order of UIAlignment, three to a row. MiddleRight is 5: 5 % 3 = 2 gives 1
    // along the width, 5 / 3 = 1 gives 0.5 along the height.
    int place = static_cast<int>(childAlignment);
    return static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3) / 2;
}

float UILayoutGroup::StartOf(Axis axis, float blockLength) const {
    // With a length of 300, padding of 10 and 20 and a block of 150, 120 is free; centered, it
    // begins at 10 + 60 = 70. A block that is too long makes this negative and, centered, sticks
    // out on both sides.
    float free = Length(axis) - padding.Along(axis) - blockLength;
    return (axis == Axis::Horizontal ? padding.left : padding.top) + free * AlignmentAlong(axis);
}

void UILayoutGroup::PlaceChild(UIRect& child, Axis axis, float inset, float length) {
    child.SetInset(axis == Axis::Horizontal ? Edge::Left : Edge::Top, inset, length);
}
void UILayoutGroup::PlaceChild(UIRect& child, Axis axis, float inset) { PlaceChild(child, axis, inset, LengthOf(child, axis)); }
