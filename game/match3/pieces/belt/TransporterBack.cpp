/*
 * Gives a belt's floor its rim by asking the belt grid about the places around the cell.
 */
#include "game/match3/pieces/belt/TransporterBack.h"

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/pieces/BorderedTile.h"
#include "game/match3/pieces/belt/Transporter.h"

DESCRIBE(TransporterBack) {
    type.Base<Component>();
    type.Field<&TransporterBack::basedOnTransporterID>();
}

void TransporterBack::DetectBorders(const Transporter& transporter) {
    auto* tile = Get<BorderedTile>();
    if (!tile || !transporter.slot) return;
    // The belt's id lifts its rim, so that of belt 2 is raised by one more than that of belt 1.
    if (basedOnTransporterID)
        for (auto& border : tile->borders)
            if (border) border->sortingOrder += transporter.TransportId;
    tile->DetectBorders(transporter.slot->x, transporter.slot->y, [&](int x, int y) {
        const Grid<int>& belts = FieldAssistant::main->field->transporters;
        // Outside the grid counts as no belt. For belt 1 beside belt 2, the test is true when ids
        // matter; otherwise both share one floor.
        const int near = belts.Has(x, y) ? belts(x, y) : 0;
        return basedOnTransporterID ? near != transporter.TransportId : near == 0;
    });
}
