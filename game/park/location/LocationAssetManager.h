#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/World.h"

class BuildingGameObject;
class SpriteRenderer;

// Stands on the object that holds the park's locations. It knows their bundles, which of their sprites go where, and
// the buildings.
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

    std::vector<LocationPart> locationParts;
    std::vector<Ref<BuildingGameObject>> buildings;

    LocationPart GetPart(std::string_view bundleName) const;   // an empty one when there is none
    bool IsFilled() const { return filled; }
    void PutLocations();   // those that stand in their places as a whole, as far as their bundles are in

    void WhenCreated() override { Instance = this; }
    void WhenDestroyed() override;

 private:
    bool filled = false;
};
