/*
 * Makes a new piece for a chip type at a given position through the board's own factories. A type
 * that is not listed gives null, so callers have to test the result.
 */
#include "game/match3/pieces/boxes/ChipCreator.h"

#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"

using Match3Engine::Constants;

Chip* ChipCreator::GetChip(int type, Vec3 position) {
    FieldAssistant& board = *FieldAssistant::main.Get();
    switch (type) {
        // These types share one factory, which is told the type itself.
        case Constants::Cherry:
        case Constants::Apple:
        case Constants::Bilberry:
        case Constants::Lemon:
        case Constants::Grape:
        case Constants::Raspberry:
        case Constants::GsChipType::Cap:   // an empty one
        case Constants::Water: return board.GetNewSimpleChip(0, 0, position, type, {}, ChipPlace::Nowhere);
        case Constants::Nut: return board.GetNewAcorn(0, 0, position, {}, ChipPlace::Nowhere);
        case Constants::Bomb_R0:
        case Constants::Bomb_R1:
        case Constants::Bomb_R2:
        // The distance from the first bomb type is the radius: Bomb_R2 gives 2. This needs the
        // four constants to follow each other without a gap.
        case Constants::Bomb_R3: return board.GetNewBombByRadius(position, type - Constants::Bomb_R0);
        case Constants::Rainbow: return board.GetNewRainbow(0, 0, position, ChipPlace::Nowhere);
        default: return nullptr;
    }
}
