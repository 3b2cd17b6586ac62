/*
 * Describes ColoredItem to the engine as a kind of Chip.
 */
#include "game/match3/pieces/ColoredItem.h"

#include "engine/base/Describe.h"

DESCRIBE(ColoredItem) { type.Base<Chip>(); }
