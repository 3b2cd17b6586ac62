#include "game/match3/pieces/SpriteResourceSheet.h"

#include "engine/base/Describe.h"

DESCRIBE(SpriteDirection) {
    type.Value("Left", SpriteDirection::Left);
    type.Value("Down", SpriteDirection::Down);
}
DESCRIBE(SpriteResource) {
    type.Field("direction", &SpriteResource::direction);
    type.Field("sprite", &SpriteResource::sprite);
}
DESCRIBE(SpriteResourceSheet) {
    type.Base<SpriteListResource>();
    type.Field("direction", &SpriteResourceSheet::direction);
}
