#pragma once

#include <string>
#include <vector>

#include "engine/scene/World.h"

class SpriteRenderer;

// Stands on the object that holds the art of the park's location, and lists which sprites of which bundle go where.
class LocationAssetManager : public Component {
 public:
    struct LocationSprites {
        std::string spritePath;
        std::vector<Ref<SpriteRenderer>> spriteRenderers;
    };
    struct LocationSpritesAtlas {
        std::string spriteAtlasName;
        std::vector<LocationSprites> assets;
    };
    struct LocationPart {
        std::string bundleName;   // without the ending for small screens
        std::vector<LocationSpritesAtlas> atlases;
    };

    static inline WorldValue<Ref<LocationAssetManager>> Instance;
    void WhenCreated() override { Instance = this; }
};
