/*
 * Lets a place in the park tell whether a bundle is meant for it, and fetch its own asset when it
 * starts without a manager.
 */
#include "game/park/location/BaseLocationAsset.h"

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "game/park/location/LocationAssetManager.h"

DESCRIBE(BaseLocationAsset) {
    type.Base<Component>();
    type.Field<&BaseLocationAsset::bundleName>();
}

std::string BaseLocationAsset::GetAssetName() const { return std::filesystem::path(GetFullPath()).stem().string(); }

bool BaseLocationAsset::IsIn(std::string_view bundle) const {
    if (!bundle.starts_with(bundleName)) return false;
    // With bundleName "loc1", the bundle "loc1rep" leaves "rep" and fits, while "loc10" leaves "0"
    // and does not.
    const std::string_view look = bundle.substr(bundleName.size());
    return look.empty() || look == "def" || look == "rep";
}

void BaseLocationAsset::WhenStarted() {
    if (LocationAssetManager::Instance || !NeedLoad()) return;
    Assets& assets = World::Current().Part<Assets>();
    const std::type_info& kind = GetLoadAssetType() == LoadAssetType::Sprite ? typeid(Sprite) : typeid(SceneObject);
    // "rep" is looked up last, so its asset is put in after the others.
    for (const char* look : {"", "def", "rep"})
        if (Object* asset = assets.Find(bundleName + look, GetFullPath(), kind)) PutObject(asset);
}
