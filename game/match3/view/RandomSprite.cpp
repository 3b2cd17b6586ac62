/*
 * Gives the renderer beside it one of its sprites at random, once at the start.
 */
#include "game/match3/view/RandomSprite.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"

DESCRIBE(RandomSprite) {
    type.Base<Component>();
    type.Field<&RandomSprite::sprites>();
}

void RandomSprite::WhenStarted() {
    if (sprites.empty()) return Log::Error("{} has no looks to choose from", object->Path());
    int drawn = World::Current().random.Below(static_cast<int>(sprites.size()));
    Get<SpriteRenderer>()->sprite = sprites[static_cast<size_t>(drawn)];
    // Only this component goes, as its work is done; the object keeps the drawn sprite.
    Destroy(this);
}
