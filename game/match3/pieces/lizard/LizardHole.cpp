#include "game/match3/pieces/lizard/LizardHole.h"

#include "engine/base/Describe.h"
#include "game/match3/board/LevelData.h"

DESCRIBE(LizardHole) {
    type.Base<Immovable>();
    type.Fields<&LizardHole::color, &LizardHole::plus>();
}

void LizardHole::ReadCell(const CellData& cell) {
    color = cell.lizardColor;
    plus = cell.lizardExtBirth;
}
