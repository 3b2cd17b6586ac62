#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/World.h"

class BuildingGameObject;
class LocationAsset;
class LocationSpriteAsset;
class SpriteRenderer;

// Stands on the object that holds the park's locations. From their maps it learns which sprite of which bundle goes where,
// what else the bundles bring, and where the buildings are. The maps themselves hold no art.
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
        std::string bundleName;                // without the ending for small screens
        std::vector<LocationSpritesAtlas> atlases;
        std::vector<Ref<LocationAsset>> places;
    };

    static inline WorldValue<Ref<LocationAssetManager>> Instance;

    std::vector<std::string> maps;             // addresses of templates, one for each location that is drawn
    std::vector<LocationPart> locationParts;   // the repaired look of a location after its first one
    std::vector<Ref<BuildingGameObject>> buildings;

    LocationPart GetPart(std::string_view bundleName) const;   // an empty one when there is none
    void LayOut();                             // once, when the bundles with the maps are in
    Routine Prepare();                         // all that takes long in it before, a piece in each frame
    void FindBuildings();

    void WhenCreated() override { Instance = this; }
    void WhenDestroyed() override;

 private:
    void PrepareNextMap();
    void Register(LocationSpriteAsset& picture);
    void Register(LocationAsset& place);

    size_t preparedMaps = 0;
    Ref<SceneObject> asleep;                   // holds them until they are laid out
};
