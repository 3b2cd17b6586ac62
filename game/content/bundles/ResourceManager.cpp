/*
 * Finds assets either among those built into the application or in a loaded bundle. Each getter
 * with a newer version in a bundle asks first whether that bundle is loaded, so its answer can
 * change during a run, and a pointer taken earlier still means the built-in asset. Built-in assets
 * pass through one shared cache.
 */
#include "game/content/bundles/ResourceManager.h"

#include <fmt/format.h>

#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/base/TypeInfo.h"
#include "game/content/bundles/AssetReferenceSO.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/LanguageAsset.h"
#include "game/core/GameSettings.h"
#include "game/core/GeneralSettings.h"
#include "game/core/Match3Settings.h"

// The type is part of the key, so one path asked for as two types gets two entries and neither
// hides the other.
std::string ResourceManager::KeyOf(const std::type_info& type, const std::string& path) {
    const TypeInfo* described = FindType(type);
    return (described ? described->name : type.name()) + path;
}

bool ResourceManager::IsLoaded(const std::string& bundleName) {
    return AssetBundlesLoader::HasInstance() && AssetBundlesLoader::Instance()->IsAssetBundleLoaded(bundleName);
}

Object* ResourceManager::FindReferenced(const std::string& reference) {
    auto* holder = GetResource<AssetReferenceSO>("AssetReferences", reference);
    if (holder && holder->asset) {
        // A template is answered with its root object, because callers cast the result to the type
        // they asked for.
        auto* tree = dynamic_cast<Template*>(holder->asset.Get());
        return tree ? tree->Root() : holder->asset.Get();
    }
    Log::Error("asset is null {}", reference);
    return nullptr;
}

GeneralSettings* ResourceManager::GetGeneralSettings() { return GeneralSettings::Find(); }
// Goes by the bare name in the cache: if the first question finds nothing, later ones do not
// search again, unlike those through GetResource.
Match3Settings* ResourceManager::GetMatch3Settings() { return GetNamed<Match3Settings>("Match3Settings"); }
TextAsset* ResourceManager::GetProductData() { return GetResource<TextAsset>("StoreProductsData"); }

GameSettings* ResourceManager::GetGameSettings() {
    if (!IsLoaded("settings")) return GetResource<GameSettings>("GameSettings");
    return AssetBundlesLoader::Instance()->GetBundleAsset<GameSettings>("settings", "Assets/Resources/GameSettings.asset");
}

SceneObject* ResourceManager::GetNavigationPoints() {
    if (!IsLoaded("settings")) return GetResource<SceneObject>("Navigations/Waypoints");
    return AssetBundlesLoader::Instance()->GetBundleAsset<SceneObject>("settings", "Assets/Resources/Navigations/Waypoints.prefab");
}

LanguageAsset* ResourceManager::GetLanguageFileAsset(LanguageCode currentLanguage, const std::string& sheetTitle) {
    std::string file = fmt::format("{}_{}", NameOf(currentLanguage), sheetTitle);
    // The predefined sheet is taken from the built-in assets even when the bundle is loaded; other
    // sheets use them just until "settings_text" is in. A file is named like "EN_Common".
    if (sheetTitle == Language::Settings().predefSheetTitle || !IsLoaded("settings_text"))
        return GetResource<LanguageAsset>(LocalizationSettings::PREDEF_PATH + file);
    return AssetBundlesLoader::Instance()->GetBundleAsset<LanguageAsset>(
        "settings_text", LocalizationSettings::BUNDLE_PATH + file + ".asset");
}
