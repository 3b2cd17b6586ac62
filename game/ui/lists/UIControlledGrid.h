#pragma once

#include "engine/ui/UIGridLayout.h"
#include "game/ui/lists/UIControlledLayout.h"

namespace ControlledLayout {

// In cells of one size.
class UIControlledGrid : public UIControlledLayout {
 public:
    enum class Constraint { Flexible = 0, FixedColumnCount = 1, FixedRowCount = 2 };

    Vec2 cellSize{100, 100}, spacing;
    UICorner startCorner = UICorner::UpperLeft;
    Axis startAxis = Axis::Horizontal;
    Constraint m_Constraint = Constraint::Flexible;
    int m_ConstraintCount = 2;
    bool m_resizeContainer = true;     // it grows with its rows or columns

    void CalculateLayoutInputVertical() override;
    void SetLayoutHorizontal() override;
    void SetLayoutVertical() override { SetCellsAlongAxis(Axis::Vertical); }
    void CalculateLayout() override;
    virtual void SetCellsAlongAxis(Axis axis);

 private:
    struct Cells {
        int columns, rows;
    };
    int Count() const { return static_cast<int>(rectChildren.size()); }
    int LinesOf(int perLine) const;    // so many it takes for all children
    int CellsThatFit(Axis axis) const;
    Cells FindCells() const;
};

}   // namespace ControlledLayout
