#include "game/match3/pieces/Juice.h"

#include "engine/base/Describe.h"

DESCRIBE(Juice) { type.Base<Collectible>(); }
