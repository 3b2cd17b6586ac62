/*
 * Copies the maps into the scene and, while doing so, notes for each listed bundle which renderers
 * wait for which sprite and which places wait for a template. Prepare does this a map at a time
 * and LayOut does what is left; both go through PrepareNextMap and share its counter, so no map is
 * copied twice. Until LayOut the copies hang below an inactive object.
 */
#include "game/park/location/LocationAssetManager.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/park/buildings/BuildingGameObject.h"
#include "game/park/location/LocationAsset.h"
#include "game/park/location/LocationSpriteAsset.h"

DESCRIBE(LocationAssetManager::LocationSprites) {
    type.Fields<&LocationAssetManager::LocationSprites::spritePath,
                &LocationAssetManager::LocationSprites::spriteRenderers>();
}
DESCRIBE(LocationAssetManager::LocationSpritesAtlas) {
    type.Fields<&LocationAssetManager::LocationSpritesAtlas::spriteAtlasName,
                &LocationAssetManager::LocationSpritesAtlas::assets>();
}
DESCRIBE(LocationAssetManager::LocationPart) {
    type.Fields<&LocationAssetManager::LocationPart::bundleName, &LocationAssetManager::LocationPart::atlases,
                &LocationAssetManager::LocationPart::places>();
}
DESCRIBE(LocationAssetManager) {
    type.Base<Component>();
    type.Fields<&LocationAssetManager::maps, &LocationAssetManager::locationParts, &LocationAssetManager::buildings>();
}

void LocationAssetManager::WhenDestroyed() {
    // A newer manager may already have entered itself in WhenCreated; its entry has to stay.
    if (Instance.Get() == this) Instance = nullptr;
}

// Hands out a copy, so changes to it don't reach `locationParts`.
LocationAssetManager::LocationPart LocationAssetManager::GetPart(std::string_view bundleName) const {
    for (const LocationPart& part : locationParts)
        if (part.bundleName == bundleName) return part;
    return {};
}

// Asleep until LayOut: nothing in it is seen or does anything before the park's state is there.
void LocationAssetManager::PrepareNextMap() {
    // Counted before the map is looked up: one that is missing is logged once and passed over, and
    // the loops that wait for the counter still end.
    const std::string& map = maps[preparedMaps++];
    auto* source = World::Current().Part<Assets>().Get<SceneObject>(map);
    if (!source) return Log::Error("There is no map '{}'", map);
    if (!asleep) {
        asleep = NewObject("Asleep", object);
        asleep->SetActive(false);
    }
    SceneObject* laidOut = Clone(source, asleep, Keep::LocalPlace);
    // The copies lie below an inactive object, so a search without the inactive ones could miss
    // them.
    for (auto* picture : laidOut->GetAllBelow<LocationSpriteAsset>(Inactive::Included)) Register(*picture);
    for (auto* place : laidOut->GetAllBelow<LocationAsset>(Inactive::Included)) Register(*place);
}

// LayOut may come between two frames of this. The counter is then at its end, and the loop stops
// without copying anything again.
Routine LocationAssetManager::Prepare() {
    while (preparedMaps < maps.size()) {
        PrepareNextMap();
        co_await NextFrame{};
    }
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    // Goes through a copy, because the routine sleeps between the parts and the member may change
    // meanwhile.
    for (const LocationPart& part : std::vector(locationParts)) {
        const std::string bundle = loader->AppendVariantName(part.bundleName);
        if (part.atlases.empty() || !loader->IsAssetBundleLoaded(bundle)) continue;
        // The result is dropped; the atlas is only fetched early here, so that this work doesn't
        // fall into the load of the scene.
        for (const LocationSpritesAtlas& atlas : part.atlases) loader->GetLocationAtlasAsset<SpriteAssetData>(bundle, atlas.spriteAtlasName);
        co_await NextFrame{};
    }
}

void LocationAssetManager::LayOut() {
    while (preparedMaps < maps.size()) PrepareNextMap();
    // Null when no map could be prepared, for instance because `maps` is empty.
    if (!asleep) return;
    // SetParent takes the map out of the list of children, so the loop needs its own copy of that
    // list.
    for (SceneObject* map : std::vector(asleep->Children())) map->SetParent(object, Keep::LocalPlace);
    DestroyNow(asleep);
}

// The entry of that name, new at the end when there is none.
template <class Entry>
static Entry& At(std::vector<Entry>& entries, std::string Entry::*name, const std::string& wanted) {
    // The reference that is returned holds only until the vector grows again, so callers use it at
    // once.
    auto found = std::find_if(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.*name == wanted; });
    if (found != entries.end()) return *found;
    Entry& added = entries.emplace_back();
    added.*name = wanted;
    return added;
}

// Two pictures with the same atlas and path share one entry with two renderers. A picture whose
// bundle is in no part is left out, as parts are never added here.
void LocationAssetManager::Register(LocationSpriteAsset& picture) {
    for (LocationPart& part : locationParts) {
        if (!picture.IsIn(part.bundleName)) continue;
        auto& atlas = At(part.atlases, &LocationSpritesAtlas::spriteAtlasName, picture.spriteAtlasName);
        At(atlas.assets, &LocationSprites::spritePath, picture.spritePath).spriteRenderers.push_back(picture.Renderer());
    }
}

void LocationAssetManager::Register(LocationAsset& place) {
    for (LocationPart& part : locationParts)
        if (place.IsIn(part.bundleName)) part.places.push_back(&place);
}

void LocationAssetManager::FindBuildings() {
    // Emptied first, so that a second search doesn't list a building twice.
    buildings.clear();
    for (auto* building : object->GetAllBelow<BuildingGameObject>(Inactive::Included)) buildings.push_back(building);
}
