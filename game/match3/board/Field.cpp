/*
 * Sizes the number grids of a board and empties single cells in them. The grids share one width
 * and height, and their cells start at 0 or false, slots included: a cell does not exist until a
 * building step says it does.
 */
#include "game/match3/board/Field.h"

Field::Field(int width, int height) : width(width),
                                      height(height),
                                      slots(width, height),
                                      chips(width, height),
                                      blocks(width, height),
                                      wallsH(width, height),
                                      wallsV(width, height),
                                      jellies(width, height),
                                      gnomes(width, height),
                                      lockchip(width, height),
                                      collectors(width, height),
                                      transporters(width, height),
                                      portals(width, height),
                                      honey(width, height),
                                      water(width, height),
                                      lizard(width, height) {}

// The cell must lie on the board, as Grid merely asserts this. A chip goes back to 0, not to the
// -1 of an emptied slot.
void Field::ClearField(int x, int y) {
    for (auto* grid : {&chips, &blocks, &jellies, &gnomes, &lockchip, &collectors, &transporters, &portals, &honey})
        (*grid)(x, y) = 0;
    // Grid<bool> is another type than Grid<int>, and one list cannot hold both.
    for (auto* grid : {&wallsH, &wallsV, &water, &lizard}) (*grid)(x, y) = false;
}
