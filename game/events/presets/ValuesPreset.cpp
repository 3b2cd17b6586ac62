/*
 * Moves nine layout values between a grid and a settings asset. One template serves both
 * directions, so they can't drift apart.
 */
#include "game/events/presets/ValuesPreset.h"

#include "engine/base/Describe.h"

using namespace ValuesPreset;

DESCRIBE(PresetUIControlledGrid) {
    type.Base<Asset>();
    type.Fields<&PresetUIControlledGrid::padding, &PresetUIControlledGrid::childAlignment,
                &PresetUIControlledGrid::cellSize, &PresetUIControlledGrid::spacing,
                &PresetUIControlledGrid::startCorner, &PresetUIControlledGrid::startAxis,
                &PresetUIControlledGrid::m_Constraint, &PresetUIControlledGrid::m_ConstraintCount,
                &PresetUIControlledGrid::m_resizeContainer>();
}

// Grid and preset have the same nine values by the same names.
template <class From, class To>
static void Copy(const From& from, To& to) {
    // A value that is added to the preset must get the same name in the grid, a line here and a
    // place among the described fields; otherwise it stays at its default when values are taken or
    // set.
    to.padding = from.padding;
    to.childAlignment = from.childAlignment;
    to.cellSize = from.cellSize;
    to.spacing = from.spacing;
    to.startCorner = from.startCorner;
    to.startAxis = from.startAxis;
    to.m_Constraint = from.m_Constraint;
    to.m_ConstraintCount = from.m_ConstraintCount;
    to.m_resizeContainer = from.m_resizeContainer;
}

// This only assigns the values; no call here asks the grid to arrange itself anew.
void PresetUIControlledGrid::SetValues(Grid& target) { Copy(*this, target); }
void PresetUIControlledGrid::GetValues(const Grid& source) { Copy(source, *this); }
