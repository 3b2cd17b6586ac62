/*
 * Gives layouts sizes set by hand for an object, and fits a rectangle to the sizes it asks for.
 * Both kinds find changes by comparing their fields with those last seen. UILayouts reaches a
 * fitter through its rectangle's parts and calls Apply for the width before the height.
 */
#include "engine/ui/UILayoutElement.h"

#include "engine/base/Describe.h"

DESCRIBE(UILayoutElement) {
    type.Base<UILayoutPart>();
    type.Fields<&UILayoutElement::ignoresLayout, &UILayoutElement::minWidth, &UILayoutElement::minHeight,
                &UILayoutElement::preferredWidth, &UILayoutElement::preferredHeight, &UILayoutElement::flexibleWidth,
                &UILayoutElement::flexibleHeight>();
}
DESCRIBE(UIFit) {
    type.Value("Free", UIFit::Free);
    type.Value("Min", UIFit::Min);
    type.Value("Preferred", UIFit::Preferred);
}
DESCRIBE(UIFitter) {
    type.Base<UILayoutPart>();
    type.Fields<&UIFitter::horizontal, &UIFitter::vertical>();
}

UISizes UILayoutElement::SizesAlong(Axis axis) {
    if (axis == Axis::Horizontal) return {minWidth, preferredWidth, flexibleWidth};
    return {minHeight, preferredHeight, flexibleHeight};
}

bool UILayoutElement::HasChanged() {
    UISizes now[] = {SizesAlong(Axis::Horizontal), SizesAlong(Axis::Vertical)};
    bool same = now[0] == shown[0] && now[1] == shown[1] && ignoresLayout == ignored;
    shown[0] = now[0], shown[1] = now[1], ignored = ignoresLayout;
    return !same;
}

void UIFitter::WhenEnabled() {
    // Entered before the base class marks the rectangle, as Mark passes over one with neither
    // layout nor fitter unless a layout is right above it.
    UIRect::Of(*object).parts.fitter = this;
    UILayoutPart::WhenEnabled();
}
void UIFitter::WhenDisabled() {
    UIRect::Of(*object).parts.fitter = nullptr;
    UILayoutPart::WhenDisabled();
}

bool UIFitter::HasChanged() {
    bool same = horizontal == shownHorizontal && vertical == shownVertical;
    shownHorizontal = horizontal, shownVertical = vertical;
    return !same;
}

void UIFitter::Apply(Axis axis) {
    UIFit fit = axis == Axis::Horizontal ? horizontal : vertical;
    if (fit == UIFit::Free) return;
    UIRect& rect = UIRect::Of(*object);
    // Asked anew for each axis, so the height can already answer to the width set before.
    UISizes wanted = SizesOf(rect, axis);
    rect.SetSize(axis, fit == UIFit::Min ? wanted.min : wanted.preferred);
}
