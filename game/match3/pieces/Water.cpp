/*
 * Gives one water cell its shore by asking the board's water grid about the places around it.
 */
#include "game/match3/pieces/Water.h"

#include "engine/base/Describe.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/pieces/BorderedTile.h"

DESCRIBE(Water) {
    type.Base<Component>();
    type.Field<&Water::slot>();
}

void Water::Initialize() {
    auto* tile = Get<BorderedTile>();
    if (!slot || !tile) return;
    tile->DetectBorders(slot->x, slot->y, [](int x, int y) {
        const Grid<bool>& water = FieldAssistant::main->field->water;
        // Has comes first, so that the grid is not read outside its bounds.
        return !water.Has(x, y) || !water(x, y);
    });
}
