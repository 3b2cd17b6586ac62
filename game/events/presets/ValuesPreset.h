#pragma once

#include "engine/assets/Asset.h"
#include "game/ui/lists/UIControlledGrid.h"

// What several screens share of one kind of element, as settings. Spare: no screen takes its values from one.
namespace ValuesPreset {

class PresetSO : public Asset {};

template <class T>
class Preset : public PresetSO {
 public:
    virtual void SetValues(T& target) = 0;         // puts them onto an element
    virtual void GetValues(const T& source) = 0;   // takes them from one
};

class PresetUIControlledGrid : public Preset<ControlledLayout::UIControlledGrid> {
 public:
    using Grid = ControlledLayout::UIControlledGrid;
    UIPadding padding;
    UIAlignment childAlignment = UIAlignment::UpperLeft;
    Vec2 cellSize{100, 100}, spacing;
    UICorner startCorner = UICorner::UpperLeft;
    Axis startAxis = Axis::Horizontal;
    Grid::Constraint m_Constraint = Grid::Constraint::Flexible;
    int m_ConstraintCount = 2;
    bool m_resizeContainer = true;

    void SetValues(Grid& target) override;
    void GetValues(const Grid& source) override;
};

}   // namespace ValuesPreset
