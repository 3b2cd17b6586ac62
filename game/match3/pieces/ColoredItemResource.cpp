/*
 * Describes ColoredItemResource to the engine as a kind of SpriteListResource.
 */
#include "game/match3/pieces/ColoredItemResource.h"

#include "engine/base/Describe.h"

DESCRIBE(ColoredItemResource) { type.Base<SpriteListResource>(); }
