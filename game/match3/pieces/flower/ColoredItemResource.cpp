/*
 * Registers the petal list as a sprite list without fields of its own.
 */
#include "game/match3/pieces/flower/ColoredItemResource.h"

#include "engine/base/Describe.h"

DESCRIBE(ColoredItemResource) { type.Base<SpriteListResource>(); }
