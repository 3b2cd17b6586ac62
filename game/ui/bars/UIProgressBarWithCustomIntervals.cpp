#include "game/ui/bars/UIProgressBarWithCustomIntervals.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(UIProgressBarWithCustomIntervals) {
    type.Base<UIProgress>();
    type.Fields<&UIProgressBarWithCustomIntervals::target, &UIProgressBarWithCustomIntervals::values,
                &UIProgressBarWithCustomIntervals::checkPoints, &UIProgressBarWithCustomIntervals::axis>();
}

void UIProgressBarWithCustomIntervals::Init(std::vector<int> checkPointValues) {
    values = std::move(checkPointValues);
    startTargetPosition = target->Position();
}

void UIProgressBarWithCustomIntervals::SetData(int value) {
    auto part = [](int done, int whole) { return whole ? static_cast<float>(done) / static_cast<float>(whole) : 1; };   // there already
    for (size_t i = 0; i + 1 < std::min(values.size(), checkPoints.size()); ++i) {
        const int from = values[i], to = values[i + 1];
        const Vec3 here = checkPoints[i]->Position();
        if (value <= from) return PlaceBetween(startTargetPosition, here, part(value, from));
        if (value <= to) return PlaceBetween(here, checkPoints[i + 1]->Position(), part(value - from, to - from));
    }
}

void UIProgressBarWithCustomIntervals::PlaceBetween(Vec3 from, Vec3 to, float part) {
    const Vec3 now = target->Position(), way = from + (to - from) * part;
    if (axis == UIHorizontalGridLayout::Axis::Vertical) target->SetPosition({now.x, way.y, 0});
    else target->SetPosition({way.x, now.y, 0});
}
