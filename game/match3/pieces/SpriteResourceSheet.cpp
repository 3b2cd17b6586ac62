/*
 * Describes to the engine a sprite list with a direction, and the names by which the two
 * directions are known.
 */
#include "game/match3/pieces/SpriteResourceSheet.h"

#include "engine/base/Describe.h"

DESCRIBE(SpriteDirection) {
    type.Value("Left", SpriteDirection::Left);
    type.Value("Down", SpriteDirection::Down);
}
DESCRIBE(SpriteResource) {
    type.Fields<&SpriteResource::direction, &SpriteResource::sprite>();
}
DESCRIBE(SpriteResourceSheet) {
    type.Base<SpriteListResource>();
    type.Field<&SpriteResourceSheet::direction>();
}
