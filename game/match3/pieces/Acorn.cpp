#include "game/match3/pieces/Acorn.h"

#include "engine/base/Describe.h"

DESCRIBE(Acorn) { type.Base<Collectible>(); }
