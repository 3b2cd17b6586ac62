#pragma once

#include "engine/ui/UILayoutGroup.h"

enum class UICorner : uint8_t { UpperLeft, UpperRight, LowerLeft, LowerRight };
enum class UIGridLimit : uint8_t { Flexible, Columns, Rows };   // Flexible: as many as there is room for

// Cells of one size.
class UIGridLayout : public UILayoutGroup {
 public:
    Vec2 cellSize{100, 100}, spacing;
    UICorner startCorner = UICorner::UpperLeft;
    Axis startAxis = Axis::Horizontal;        // which way the first line goes
    UIGridLimit limit = UIGridLimit::Flexible;
    int limitCount = 2;                       // of the columns or rows

 protected:
    bool HasChanged() override;
    void Measure(Axis axis) override;
    void Place(Axis axis) override;

 private:
    struct Look {
        float values[4] = {};
        UICorner corner = UICorner::UpperLeft;
        Axis axis = Axis::Horizontal;
        UIGridLimit limit = UIGridLimit::Flexible;
        int count = 0;
        bool operator==(const Look&) const = default;
    };
    float Cell(Axis axis) const { return axis == Axis::Horizontal ? cellSize.x : cellSize.y; }
    float Gap(Axis axis) const { return axis == Axis::Horizontal ? spacing.x : spacing.y; }
    int CellsThatFit(Axis axis) const;
    Look shown;
};
