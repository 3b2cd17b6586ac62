/*
 * Takes passable from the cell's whole flag and gives the picture the opposite state: a passable
 * obstacle is not drawn.
 */
#include "game/match3/pieces/Obstacle.h"

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/LevelData.h"

DESCRIBE(Obstacle) {
    type.Base<Immovable>();
    type.Field<&Obstacle::passable>();
}

void Obstacle::ReadCell(const CellData& cell) {
    passable = cell.whole;
    if (auto* picture = Get<SpriteRenderer>()) picture->SetEnabled(!passable);
}
