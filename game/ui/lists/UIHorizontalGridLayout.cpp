/*
 * Puts children side by side in cells of one size and, if a curve is set, along an arc. Sizes are
 * reported for one axis at a time, but the placing waits for the vertical pass and then sets both
 * coordinates of each child in one loop. The bending comes last for each child, as it starts from
 * the x just set.
 */
#include "game/ui/lists/UIHorizontalGridLayout.h"

#include "engine/base/Describe.h"

DESCRIBE(UIHorizontalGridLayout::Corner) {
    type.Value("UpperLeft", UIHorizontalGridLayout::Corner::UpperLeft);
    type.Value("UpperRight", UIHorizontalGridLayout::Corner::UpperRight);
    type.Value("LowerLeft", UIHorizontalGridLayout::Corner::LowerLeft);
    type.Value("LowerRight", UIHorizontalGridLayout::Corner::LowerRight);
}
DESCRIBE(UIHorizontalGridLayout::Axis) {
    type.Value("Horizontal", UIHorizontalGridLayout::Axis::Horizontal);
    type.Value("Vertical", UIHorizontalGridLayout::Axis::Vertical);
}
DESCRIBE(UIHorizontalGridLayout) {
    type.Base<UILayoutGroup>();
    type.Field("startCorner", &UIHorizontalGridLayout::m_StartCorner);
    type.Field("cellSize", &UIHorizontalGridLayout::m_CellSize);
    type.Field("spacing", &UIHorizontalGridLayout::m_Spacing);
    type.Field("constraintCount", &UIHorizontalGridLayout::m_ConstraintCount);
    type.Field("groupsSpace", &UIHorizontalGridLayout::m_GroupsSpace);
    type.Field("curveScale", &UIHorizontalGridLayout::m_CurveScale);
    type.Field("curveRotation", &UIHorizontalGridLayout::m_CurveRotation);
}

void UIHorizontalGridLayout::Measure(::Axis axis) {
    const float length = padding.Along(axis) + (axis == ::Axis::Horizontal ? m_CellSize.x : m_CellSize.y);
    SetSizes(axis, {length, length, -1});
}

void UIHorizontalGridLayout::SetCellsAlongAxis(::Axis axis) {
    const auto& children = Children();
    const int count = static_cast<int>(children.size());
    if (axis == ::Axis::Horizontal || count == 0) return;   // all is placed in the second step, when both sizes are known
    // No spacing follows the last cell: 5 cells of 100 with spacing 10 take 540. Group gaps are
    // not part of this width.
    const float width = static_cast<float>(count) * (m_CellSize.x + m_Spacing.x) - m_Spacing.x;
    const float left = StartOf(::Axis::Horizontal, width), top = StartOf(::Axis::Vertical, m_CellSize.y);
    const bool fromRight = m_StartCorner == Corner::UpperRight || m_StartCorner == Corner::LowerRight;
    for (int i = 0; i < count; ++i) {
        UIRect& child = *children[static_cast<size_t>(i)];
        const int column = fromRight ? count - 1 - i : i;
        // Whole division: with 3 to a group and a space of 20, children 0 to 2 shift by 0, 3 to 5
        // by 20, the next by 40.
        const float gap = static_cast<float>(i / std::max(1, m_ConstraintCount)) * std::max(0.f, m_GroupsSpace);
        PlaceChild(child, ::Axis::Horizontal, left + static_cast<float>(column) * (m_CellSize.x + m_Spacing.x) + gap, m_CellSize.x);
        PlaceChild(child, ::Axis::Vertical, top, m_CellSize.y);
        // A radius near 0 must not get through, since PlaceOnArch divides by it.
        if (std::abs(m_CurveScale) > kSamePlace) PlaceOnArch(child, top + static_cast<float>(count - 1) * m_Spacing.y);
    }
}

void UIHorizontalGridLayout::PlaceOnArch(UIRect& child, float top) const {
    const float x = child.object->LocalPosition().x, radius = m_CurveScale;
    // With radius 500 and x 300 the root is 400, so the child lies 100 beyond top; at x 0 it lies
    // at top itself. The absolute value keeps the root real when x exceeds the radius.
    PlaceChild(child, ::Axis::Vertical, top + radius - std::sqrt(std::abs(radius * radius - x * x)), m_CellSize.y);
    const float side = std::clamp(x / radius, -1.f, 1.f);   // beyond the radius they hang straight down
    // For x 300 of 500 the arccosine is about 53 degrees, which turns the child by about -37; in
    // the middle it is 0.
    if (m_CurveRotation) child.object->SetLocalAngles({0, 0, ToDegrees(std::acos(side)) - 90});
}
