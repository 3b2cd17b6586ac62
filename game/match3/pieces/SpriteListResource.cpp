/*
 * Hands out sprites by index, and turns an index outside the list into an error line and a null
 * pointer.
 */
#include "game/match3/pieces/SpriteListResource.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(SpriteListResource) {
    type.Base<Asset>();
    type.Field<&SpriteListResource::sprites>();
}
DESCRIBE(ColorBallResource) { type.Base<SpriteListResource>(); }
DESCRIBE(EasterEggResource) { type.Base<SpriteListResource>(); }
DESCRIBE(ToyBoxResources) { type.Base<SpriteListResource>(); }
DESCRIBE(DragonRocketResource) { type.Base<SpriteListResource>(); }

Sprite* SpriteListResource::GetSprite(int index) const {
    // A negative index wraps round to a huge number, so one comparison rejects both ends.
    auto at = static_cast<size_t>(index);
    if (at < sprites.size()) return sprites[at];
    Log::Error("{} has no picture {}", name, index);
    return nullptr;
}
