#pragma once

#include <string>
#include <vector>

#include "engine/base/Object.h"

class SpriteRenderer;

// Which sprites of which bundle the park shows where.
class LocationAssetManager {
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
};
