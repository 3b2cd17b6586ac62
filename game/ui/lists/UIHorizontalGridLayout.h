#pragma once

#include "engine/ui/UILayoutGroup.h"

// One row of equal cells, with gaps between groups of them if wanted, and bent to an arch if wanted.
class UIHorizontalGridLayout : public UILayoutGroup {
 public:
    enum class Corner { UpperLeft = 0, UpperRight = 1, LowerLeft = 2, LowerRight = 3 };   // the right ones fill it from there
    enum class Axis { Horizontal = 0, Vertical = 1 };

    Corner startCorner() const { return m_StartCorner; }
    void SetStartCorner(Corner value) { SetProperty(m_StartCorner, value); }   // spare
    Vec2 cellSize() const { return m_CellSize; }
    void SetCellSize(Vec2 value) { SetProperty(m_CellSize, value); }   // spare
    Vec2 spacing() const { return m_Spacing; }
    void SetSpacing(Vec2 value) { SetProperty(m_Spacing, value); }
    int constraintCount() const { return m_ConstraintCount; }
    void SetConstraintCount(int value) { SetProperty(m_ConstraintCount, std::max(1, value)); }   // spare
    float groupsSpace() const { return m_GroupsSpace; }
    void SetGroupsSpace(float value) { SetProperty(m_GroupsSpace, std::max(0.f, value)); }   // spare
    float curveScale() const { return m_CurveScale; }
    void SetCurveScale(float value) { SetProperty(m_CurveScale, value); }   // spare
    bool curveRotation() const { return m_CurveRotation; }
    void SetCurveRotation(bool value) { SetProperty(m_CurveRotation, value); }   // spare

 protected:
    void Measure(::Axis axis) override;
    void Place(::Axis axis) override { SetCellsAlongAxis(axis); }

 private:
    friend struct Description;
    void SetCellsAlongAxis(::Axis axis);
    void PlaceOnArch(UIRect& child, float top) const;

    Corner m_StartCorner = Corner::UpperLeft;
    Vec2 m_CellSize{100, 100}, m_Spacing;
    int m_ConstraintCount = 3;        // children in a group
    float m_GroupsSpace = 0;
    float m_CurveScale = 0;           // the arch's radius; 0: a straight row
    bool m_CurveRotation = true;      // its children lean with it
};
