/*
 * Asks the loader for a location's bundles and hands what they hold to the scene. Loading and
 * handing out are kept apart: Do completes a task once its bundle is in, and DoPostAction then
 * gives sprites to renderers through their atlases and whole objects to their places. Preloading
 * makes its request only in DoPostAction.
 */
#include "game/park/location/BundleAssetTask.h"

#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/park/location/LocationAsset.h"

void PreloadLocationAssetTask::DoPostAction() {
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    // The task is already completed here, so this request holds nothing up.
    if (!loader.IsAssetBundleLoaded(BundleName) && !loader.IsBundleCached(BundleName)) loader.LoadAssetBundle(BundleName, false);
}

bool LoadLocationAssetsTask::IsLoadingScreenRequeired() const { return !AssetBundlesLoader::Instance()->IsBundleCached(BundleName); }

void LoadLocationAssetsTask::Do() {
    AssetBundlesLoader& loader = *AssetBundlesLoader::Instance();
    // The first call asks for the bundle; the call after it has come in finds it loaded and
    // completes the task. With bundles disabled the task completes without a request.
    IsCompleted = loader.IsBundlesDisabled() || loader.IsAssetBundleLoaded(BundleName);
    if (!IsCompleted) loader.LoadAssetBundle(BundleName, true);
}

void LoadLocationAssetsTask::DoPostAction() {
    if (!AssetBundlesLoader::Instance()->IsAssetBundleLoaded(BundleName)) return;   // it did not come
    for (const LocationPart& part : _locationAssets) PutGameObjects(part);
}

void LoadLocationAssetsTask::PutGameObjects(const LocationPart& part) {
    for (const auto& atlas : part.atlases) FillSprites(atlas);
    for (const Ref<LocationAsset>& place : part.places) {
        auto* whole = AssetBundlesLoader::Instance()->GetBundleAssetByName<SceneObject>(BundleName, place->GetFullPath());
        if (whole) place->PutObject(whole);
        else Log::Error("{}/{} is null", BundleName, place->GetFullPath());
    }
}

// What is missing is told, and the rest is put in.
void LoadLocationAssetsTask::FillSprites(const LocationAssetManager::LocationSpritesAtlas& atlas) {
    auto* data = AssetBundlesLoader::Instance()->GetLocationAtlasAsset<SpriteAssetData>(BundleName, atlas.spriteAtlasName);
    if (!data) return Log::Error("{}/{} is null", BundleName, atlas.spriteAtlasName);
    for (const auto& entry : atlas.assets) {
        auto tellMissing = [&] { Log::Error("{}/{}/{} is null", BundleName, atlas.spriteAtlasName, entry.spritePath); };
        Sprite* sprite = data->GetSprite(entry.spritePath);
        if (!sprite) {
            tellMissing();
            continue;
        }
        // One sprite may serve several renderers. An empty reference is logged under the sprite's
        // path, even though the sprite itself was found.
        for (const Ref<SpriteRenderer>& renderer : entry.spriteRenderers) {
            if (renderer) renderer->sprite = sprite;
            else tellMissing();
        }
    }
}
