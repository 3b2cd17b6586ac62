#include "engine/ui/UIGridLayout.h"

#include <climits>

#include "engine/base/Describe.h"

DESCRIBE(Axis) {
    type.Value("Horizontal", Axis::Horizontal);
    type.Value("Vertical", Axis::Vertical);
}
DESCRIBE(UICorner) {
    type.Value("UpperLeft", UICorner::UpperLeft);
    type.Value("UpperRight", UICorner::UpperRight);
    type.Value("LowerLeft", UICorner::LowerLeft);
    type.Value("LowerRight", UICorner::LowerRight);
}
DESCRIBE(UIGridLimit) {
    type.Value("Flexible", UIGridLimit::Flexible);
    type.Value("Columns", UIGridLimit::Columns);
    type.Value("Rows", UIGridLimit::Rows);
}
DESCRIBE(UIGridLayout) {
    type.Base<UILayoutGroup>();
    type.Fields<&UIGridLayout::cellSize, &UIGridLayout::spacing, &UIGridLayout::startCorner, &UIGridLayout::startAxis,
                &UIGridLayout::limit, &UIGridLayout::limitCount>();
}

bool UIGridLayout::HasChanged() {
    Look now{{cellSize.x, cellSize.y, spacing.x, spacing.y}, startCorner, startAxis, limit, limitCount};
    bool same = now == shown;
    shown = now;
    return UILayoutGroup::HasChanged() || !same;
}

static int Divide(int count, int by) { return (count + by - 1) / by; }

int UIGridLayout::CellsThatFit(Axis axis) const {
    float step = Cell(axis) + Gap(axis);
    if (step <= 0) return INT_MAX;
    constexpr float kTolerance = 0.001f;
    return std::max(1, static_cast<int>((Length(axis) - padding.Along(axis) + Gap(axis) + kTolerance) / step));
}

void UIGridLayout::Measure(Axis axis) {
    int count = std::max(static_cast<int>(Children().size()), 1), fixed = std::max(limitCount, 1);
    bool isWidth = axis == Axis::Horizontal, isFixed = limit == (isWidth ? UIGridLimit::Columns : UIGridLimit::Rows);
    int least = 1, preferred = 1;
    if (limit != UIGridLimit::Flexible) least = preferred = isFixed ? fixed : Divide(count, fixed);
    else if (isWidth) preferred = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
    else least = preferred = Divide(count, std::min(CellsThatFit(Axis::Horizontal), count));
    auto length = [&](int cells) { return padding.Along(axis) + static_cast<float>(cells) * (Cell(axis) + Gap(axis)) - Gap(axis); };
    SetSizes(axis, {length(least), length(preferred), -1});
}

void UIGridLayout::Place(Axis axis) {
    int count = static_cast<int>(Children().size()), fixed = std::max(limitCount, 1);
    if (count == 0) return;
    int columns = limit == UIGridLimit::Columns ? fixed : limit == UIGridLimit::Rows ? Divide(count, fixed)
                                                                                     : CellsThatFit(Axis::Horizontal);
    int rows = limit == UIGridLimit::Rows ? fixed : limit == UIGridLimit::Columns ? Divide(count, fixed)
                                                                                  : CellsThatFit(Axis::Vertical);
    bool goesRight = startAxis == Axis::Horizontal, isWidth = axis == Axis::Horizontal;
    int perLine = std::clamp(goesRight ? columns : rows, 1, count), lines = Divide(count, perLine);
    int cells = goesRight == isWidth ? perLine : lines;   // along this axis
    float step = Cell(axis) + Gap(axis), start = StartOf(axis, static_cast<float>(cells) * step - Gap(axis));
    int corner = static_cast<int>(startCorner);
    bool fromFar = isWidth ? corner % 2 : corner / 2;
    for (int i = 0; i < count; ++i) {
        int cell = goesRight == isWidth ? i % perLine : i / perLine;
        if (fromFar) cell = cells - 1 - cell;
        PlaceChild(*Children()[i], axis, start + static_cast<float>(cell) * step, Cell(axis));
    }
}
