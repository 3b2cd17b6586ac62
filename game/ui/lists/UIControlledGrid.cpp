#include "game/ui/lists/UIControlledGrid.h"

#include <algorithm>
#include <climits>

#include "engine/base/Describe.h"

using namespace ControlledLayout;

DESCRIBE(ControlledLayout::UIControlledGrid::Constraint) {
    type.Value("Flexible", UIControlledGrid::Constraint::Flexible);
    type.Value("FixedColumnCount", UIControlledGrid::Constraint::FixedColumnCount);
    type.Value("FixedRowCount", UIControlledGrid::Constraint::FixedRowCount);
}
DESCRIBE(ControlledLayout::UIControlledGrid) {
    type.Base<UIControlledLayout>();
    type.Fields<&UIControlledGrid::cellSize, &UIControlledGrid::spacing, &UIControlledGrid::startCorner,
                &UIControlledGrid::startAxis, &UIControlledGrid::m_Constraint, &UIControlledGrid::m_ConstraintCount,
                &UIControlledGrid::m_resizeContainer>();
}

static float LengthOf(int cells, float size, float gap) { return static_cast<float>(cells) * (size + gap) - gap; }

int UIControlledGrid::LinesOf(int perLine) const { return (Count() + perLine - 1) / perLine; }

int UIControlledGrid::CellsThatFit(Axis axis) const {
    const bool across = axis == Axis::Horizontal;
    const float gap = across ? spacing.x : spacing.y, step = gap + (across ? cellSize.x : cellSize.y);
    if (step <= 0) return INT_MAX;
    const float room = (across ? rectTransform()->Width() : rectTransform()->Height()) - padding.Along(axis) + gap;
    return std::max(1, static_cast<int>(std::floor((room + 0.001f) / step)));
}

UIControlledGrid::Cells UIControlledGrid::FindCells() const {
    switch (m_Constraint) {
        case Constraint::FixedColumnCount: return {m_ConstraintCount, LinesOf(m_ConstraintCount)};
        case Constraint::FixedRowCount: return {LinesOf(m_ConstraintCount), m_ConstraintCount};
        case Constraint::Flexible: break;
    }
    return {CellsThatFit(Axis::Horizontal), CellsThatFit(Axis::Vertical)};
}

void UIControlledGrid::CalculateLayout() {
    UIControlledLayout::CalculateLayout();
    const int columns = m_Constraint == Constraint::Flexible ? 1 : FindCells().columns;
    SetLayoutInputForAxis(padding.Along(Axis::Horizontal) + LengthOf(columns, cellSize.x, spacing.x), Axis::Horizontal);
    CalculateLayoutInputVertical();
    SetLayoutHorizontal();
    SetLayoutVertical();
    if (!m_resizeContainer) return;
    if (m_Constraint == Constraint::FixedColumnCount) rectTransform()->SetSize(Axis::Vertical, GetTotalSize(Axis::Vertical));
    if (m_Constraint == Constraint::FixedRowCount) rectTransform()->SetSize(Axis::Horizontal, GetTotalSize(Axis::Horizontal));
}

void UIControlledGrid::CalculateLayoutInputVertical() {
    const int rows = m_Constraint == Constraint::Flexible ? LinesOf(std::min(CellsThatFit(Axis::Horizontal), std::max(Count(), 1))) : FindCells().rows;
    SetLayoutInputForAxis(padding.Along(Axis::Vertical) + LengthOf(rows, cellSize.y, spacing.y), Axis::Vertical);
}

void UIControlledGrid::SetLayoutHorizontal() {
    for (auto& child : rectChildren) {
        if (!child) continue;
        child->SetAnchors({0, 1}, {0, 1});
        child->SetSizeDelta(cellSize);
    }
}

void UIControlledGrid::SetCellsAlongAxis(Axis) {
    const int count = Count();
    if (count == 0) return;
    const Cells cells = FindCells();
    const bool byRows = startAxis == Axis::Horizontal;
    const int perLine = std::min(byRows ? cells.columns : cells.rows, INT_MAX - count);
    const int lines = std::clamp(byRows ? cells.rows : cells.columns, 1, LinesOf(perLine)), longest = std::clamp(perLine, 1, count);
    const int columns = byRows ? longest : lines, rows = byRows ? lines : longest;
    const Vec2 start{GetStartOffset(Axis::Horizontal, LengthOf(columns, cellSize.x, spacing.x)),
                     GetStartOffset(Axis::Vertical, LengthOf(rows, cellSize.y, spacing.y))};
    const bool fromRight = startCorner == UICorner::UpperRight || startCorner == UICorner::LowerRight;
    const bool fromBottom = startCorner == UICorner::LowerLeft || startCorner == UICorner::LowerRight;
    for (int i = 0; i < count; ++i) {
        int column = byRows ? i % perLine : i / perLine, row = byRows ? i / perLine : i % perLine;
        if (fromRight) column = columns - 1 - column;
        if (fromBottom) row = rows - 1 - row;
        UIRect* child = rectChildren[static_cast<size_t>(i)];
        SetChildAlongAxis(child, Axis::Horizontal, start.x + static_cast<float>(column) * (cellSize.x + spacing.x), cellSize.x);
        SetChildAlongAxis(child, Axis::Vertical, start.y + static_cast<float>(row) * (cellSize.y + spacing.y), cellSize.y);
    }
}
