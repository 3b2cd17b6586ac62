/*
 * Lays children out in a row or a column, the direction being fixed at construction. Measure adds
 * up their sizes along that direction and takes the largest across it; Place then deals out the
 * room by those totals, so an axis has to be measured before it is placed. Both ask SizesOfChild,
 * so that they agree on what a child wants.
 */
#include "engine/ui/UILineLayout.h"

#include "engine/base/Describe.h"

DESCRIBE(UILineLayout) {
    type.Base<UILayoutGroup>();
    type.Fields<&UILineLayout::spacing, &UILineLayout::sizesWidth, &UILineLayout::sizesHeight,
                &UILineLayout::expandsWidth, &UILineLayout::expandsHeight>();
}
DESCRIBE(UIHorizontalLayout) { type.Base<UILineLayout>(); }
DESCRIBE(UIVerticalLayout) { type.Base<UILineLayout>(); }

bool UILineLayout::HasChanged() {
    auto flags = static_cast<uint8_t>(sizesWidth | sizesHeight << 1 | expandsWidth << 2 | expandsHeight << 3);
    bool same = spacing == shownSpacing && flags == shownFlags;
    shownSpacing = spacing, shownFlags = flags;
    return UILayoutGroup::HasChanged() || !same;
}

static float OwnLength(const UIRect& child, Axis axis) { return axis == Axis::Horizontal ? child.Width() : child.Height(); }

UISizes UILineLayout::SizesOfChild(UIRect& child, Axis axis) const {
    bool sizes = axis == Axis::Horizontal ? sizesWidth : sizesHeight;
    bool expands = axis == Axis::Horizontal ? expandsWidth : expandsHeight;
    float own = OwnLength(child, axis);
    UISizes wanted = sizes ? SizesOf(child, axis) : UISizes{own, own, 0};
    if (expands) wanted.flexible = std::max(wanted.flexible, 1.f);
    return wanted;
}

void UILineLayout::Measure(Axis axis) {
    UISizes all{0, 0, 0};
    for (UIRect* child : Children()) {
        UISizes each = SizesOfChild(*child, axis);
        if (axis == along) all = {all.min + each.min, all.preferred + each.preferred, all.flexible + each.flexible};
        else all = {std::max(all.min, each.min), std::max(all.preferred, each.preferred), std::max(all.flexible, each.flexible)};
    }
    float extra = padding.Along(axis);
    // Three children have two gaps. Without the check for none, the unsigned count would wrap
    // around.
    if (axis == along && !Children().empty()) extra += spacing * static_cast<float>(Children().size() - 1);
    SetSizes(axis, {all.min + extra, all.preferred + extra, all.flexible});
}

void UILineLayout::Place(Axis axis) { axis == along ? PlaceAlong(axis) : PlaceAcross(axis); }

// When there is too little room for what they prefer, all give way evenly towards the least that they need.
void UILineLayout::PlaceAlong(Axis axis) {
    UISizes all = SizesAlong(axis);
    float length = Length(axis), over = length - all.preferred;
    bool isFull = over <= 0 || all.flexible > 0;
    float place = StartOf(axis, (isFull ? std::max(length, all.min) : all.preferred) - padding.Along(axis));
    // With 60 left over and flexible shares of 1 and 2, a share is 20, so the children gain 20 and
    // 40.
    float share = over > 0 && all.flexible > 0 ? over / all.flexible : 0;
    // With a least of 100, 200 preferred and 150 there, this is 0.5: each child stands halfway
    // between its two lengths.
    float given = all.preferred > all.min ? Clamp01((length - all.min) / (all.preferred - all.min)) : 1;
    bool sizes = axis == Axis::Horizontal ? sizesWidth : sizesHeight;
    for (UIRect* child : Children()) {
        UISizes wanted = SizesOfChild(*child, axis);
        float room = Lerp(wanted.min, wanted.preferred, given) + wanted.flexible * share;
        // A child that keeps its own length is aligned inside its room: 40 long in 100, in the
        // middle, it starts 30 further on.
        if (sizes) PlaceChild(*child, axis, place, room);
        else PlaceChild(*child, axis, place + (room - OwnLength(*child, axis)) * AlignmentAlong(axis));
        place += room + spacing;
    }
}

void UILineLayout::PlaceAcross(Axis axis) {
    float room = Length(axis) - padding.Along(axis);
    bool sizes = axis == Axis::Horizontal ? sizesWidth : sizesHeight;
    for (UIRect* child : Children()) {
        UISizes wanted = SizesOfChild(*child, axis);
        // In a room of 80 a child with least 20 and preferred 50 gets 50, or 80 if flexible; in a
        // room of 10 it gets 20 and sticks out. The inner max keeps the bounds in the order that
        // std::clamp demands.
        float length = std::clamp(room, wanted.min, std::max(wanted.min, wanted.flexible > 0 ? room : wanted.preferred));
        if (sizes) PlaceChild(*child, axis, StartOf(axis, length), length);
        else PlaceChild(*child, axis, StartOf(axis, OwnLength(*child, axis)));
    }
}
