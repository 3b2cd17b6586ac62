/*
 * Hands the texture of each listed sprite to the Screen when the component is enabled; empty
 * entries and sprites without a texture are passed over.
 */
#include "engine/graphics/PicturesAhead.h"

#include "engine/base/Describe.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/World.h"

DESCRIBE(PicturesAhead) {
    type.Base<Component>();
    type.Field<&PicturesAhead::sprites>();
}

void PicturesAhead::WhenEnabled() {
    for (const Ref<Sprite>& sprite : sprites)
        if (sprite && sprite->texture) World::Current().Part<Screen>().Prepare(*sprite->texture);
}
