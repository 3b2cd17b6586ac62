#include "game/match3/pieces/flower/ColoredItem.h"

#include "engine/base/Describe.h"

DESCRIBE(ColoredItem) { type.Base<Chip>(); }
