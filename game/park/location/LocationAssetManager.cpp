#include "game/park/location/LocationAssetManager.h"

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/location/LocationAsset.h"

DESCRIBE(LocationAssetManager::LocationSprites) {
    type.Field("spritePath", &LocationAssetManager::LocationSprites::spritePath);
    type.Field("spriteRenderers", &LocationAssetManager::LocationSprites::spriteRenderers);
}
DESCRIBE(LocationAssetManager::LocationSpritesAtlas) {
    type.Field("spriteAtlasName", &LocationAssetManager::LocationSpritesAtlas::spriteAtlasName);
    type.Field("assets", &LocationAssetManager::LocationSpritesAtlas::assets);
}
DESCRIBE(LocationAssetManager::LocationPart) {
    type.Field("bundleName", &LocationAssetManager::LocationPart::bundleName);
    type.Field("atlases", &LocationAssetManager::LocationPart::atlases);
}
DESCRIBE(LocationAssetManager) {
    type.Base<Component>();
    type.Field("locationParts", &LocationAssetManager::locationParts);
    type.Field("buildings", &LocationAssetManager::buildings);
}

void LocationAssetManager::WhenDestroyed() {
    if (Instance.Get() == this) Instance = nullptr;
}

LocationAssetManager::LocationPart LocationAssetManager::GetPart(std::string_view bundleName) const {
    for (const LocationPart& part : locationParts)
        if (part.bundleName == bundleName) return part;
    return {};
}

void LocationAssetManager::PutLocations() {
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    for (LocationAsset* place : object->GetAllBelow<LocationAsset>(Inactive::Included)) {
        const std::string bundle = loader.AppendVariantName(place->bundleName);
        if (place->NeedLoad() && loader.IsAssetBundleLoaded(bundle))
            place->PutObject(loader.GetBundleAssetByName<SceneObject>(bundle, place->GetFullPath()));
    }
    filled = true;
    buildings.clear();
    for (BuildingGameObject* building : object->GetAllBelow<BuildingGameObject>(Inactive::Included)) buildings.push_back(building);
}
