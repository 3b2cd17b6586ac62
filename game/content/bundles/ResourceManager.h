#pragma once

#include <string>
#include <typeinfo>
#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/LanguageCode.h"

class ABTestController;
class AnalyticsSettings;
class FueMatch3Storage;
class GameSettings;
class GeneralSettings;
class LanguageAsset;
class Match3Settings;
namespace Mails {
class Mails;
}

// The settings and other assets that are built into the application. Some of them have a newer version in a bundle,
// which counts as soon as it is in.
class ResourceManager {
 public:
    // None when it is missing. What was found is kept.
    template <class T>
    static T* GetResource(const std::string& path, const std::string& name = {}) {
        std::string effective = name.empty() ? path : path + "/" + name;
        Ref<Object>& kept = _cache.Get()[KeyOf(typeid(T), effective)];
        if (!kept) kept = dynamic_cast<Object*>(World::Current().Part<Assets>().GetBuiltIn<T>(effective));
        return dynamic_cast<T*>(kept.Get());
    }
    // Through an AssetReferenceSO; an asset of another type is an error.
    template <class T>
    static T* GetAssetByReference(const std::string& reference) {
        Object* asset = FindReferenced(reference);
        return asset ? &dynamic_cast<T&>(*asset) : nullptr;
    }

    static GeneralSettings* GetGeneralSettings();   // the same as GeneralSettings::Find
    static Match3Settings* GetMatch3Settings();
    static GameSettings* GetGameSettings();
    static TextAsset* GetProductData();
    static SceneObject* GetNavigationPoints();   // spare
    static LanguageAsset* GetLanguageFileAsset(LanguageCode currentLanguage, const std::string& sheetTitle);

    // Whoever asks for one of these includes its header.
    template <class T = Mails::Mails>
    static T* GetAllMails() { return GetNamed<T>("Mails"); }
    template <class T = FueMatch3Storage>
    static T* GetGameFueStorage() { return GetNamed<T>("GameFUESettings"); }
    template <class T = AnalyticsSettings>
    static T* GetAnalyticsSettings() { return GetResource<T>("AnalyticsSettings"); }
    template <class T = ABTestController>
    static T* GetABTestController() {
        return IsLoaded("settings_ab") ? AssetBundlesLoader::Instance()->GetBundleAssetByName<T>("settings_ab", "ABTestController") : nullptr;
    }
    template <class T = CurrencySettings>
    static T* GetCurrencySettings() {
        auto* loader = AssetBundlesLoader::Instance();
        return loader ? loader->GetCurrencySettings<T>() : nullptr;
    }

 private:
    static std::string KeyOf(const std::type_info& type, const std::string& path);
    static Object* FindReferenced(const std::string& reference);
    static bool IsLoaded(const std::string& bundleName);   // false without a loader, too

    // An asset that was missing at the first question stays missing.
    template <class T>
    static T* GetNamed(const std::string& name) {
        auto [place, isNew] = _cache->try_emplace(name);
        Ref<Object>& kept = place->second;
        if (isNew) kept = dynamic_cast<Object*>(GetResource<T>(name));
        return dynamic_cast<T*>(kept.Get());
    }

    static inline WorldValue<std::unordered_map<std::string, Ref<Object>>> _cache;
};
