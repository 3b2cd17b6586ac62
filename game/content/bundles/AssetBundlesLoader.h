/*
 * Declares the loader and holds the templates that find assets and remember the answers. The named
 * getters choose a bundle and a folder, Join makes the full path, and GetBundleAsset looks first
 * in _assetsCache and then in the loaded bundle. An answer is stored per bundle, type and path,
 * and a miss is stored just like a find. Loading runs beside this: _bundlesLoadingWWW holds what
 * is on its way and _bundlesCache what is in, and the getters consult only the latter. Init must
 * come before any question to the list of bundles.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/base/Event.h"
#include "game/content/bundles/BundlesStorage.h"
#include "game/core/MonoSingleton.h"

// Names are enough here, because the getters that default to these types are templates and are
// compiled only where they are called. There the type must be complete, for typeid and
// dynamic_cast.
class AdvertisementSettings;
class AnimalAreasObject;
class BoostersSettings;
class CurrencySettings;
class EventPackSettings;
class FUESettings;
class LevelBoostersSettingsPack;
class LevelData;
class Material;
class OpenGraphSharingSettings;
class QuestsDatabase;
class SharingSettings;
class SpecialEventSettings;
class TaskDataBase;
class TextAsset;
class TextStyleAtlassesSettings;
class TextStyleBase;
namespace BuildingSettingsSpace {
class BuildingsSettings;
}
namespace Business {
class BusinessSettings;
}
namespace Cutscene {
class IStagesContainer;
}
namespace Shop {
class ShopPacksStorage;
}
namespace Tooltips {
class TooltipDatabase;
}
namespace Training {
class TrainingSettings;
}

// Brings in the bundles of the game and hands out what is in them. A bundle that came in stays until the game ends.
// An asset is looked for once: what was not there at the first question stays missing for the whole run, so ask after
// its bundle is in.
class AssetBundlesLoader : public MonoSingleton<AssetBundlesLoader> {
 public:
    // How fine the art of the locations is on this device.
    enum class AssetBundlesVariant { GraphicsHD = 0, GraphicsSD = 1 };

    // Empties the record of loaded bundles, picks the variant and makes both storages; until then
    // the storage pointers are null.
    void Init() override;

    static AssetBundlesVariant CalculateAssetBundleVariant();   // by the shorter side of the screen
    AssetBundlesVariant GetAssetBundleVariant() const { return _variant; }
    // The number is cast unchecked, so it has to be 0 for HD or 1 for SD. Init chooses the variant
    // again and overwrites what was set before it.
    void SetVariant(int variant) { _variant = static_cast<AssetBundlesVariant>(variant); }   // for names made from now on
    std::string AppendVariantName(const std::string& bundleName) const;
    bool IsBundlesDisabled() const { return false; }

    // --- loading. Whoever asks for a bundle on its way in hears of it by the events only.
    void LoadAssetBundle(const std::string& bundleName, bool necessaryLoad);
    // The callback hears of success only; a caller that must know of a failure listens to
    // OnAssetBundleFail.
    void LoadAssetBundleWithCallback(const std::string& bundleName, bool necessaryLoad, std::function<void()> callback);
    // True from just before OnAssetBundleLoad is raised, not from the moment the data has arrived.
    bool IsAssetBundleLoaded(const std::string& bundleName) const { return _bundlesCache->contains(bundleName); }
    float GetBundleLoadingProgress(const std::string& bundleName) const;   // 0 to 1
    void AbortAssetBundle(const std::string& bundleName);                  // a download; those of the package go on

    // By now the bundle counts as loaded, so a handler can ask for its assets.
    Event<std::string> OnAssetBundleLoad;   // before the load's own callback
    // Raised for listed and unlisted names alike, after the load has left the table of running
    // ones.
    Event<std::string> OnAssetBundleFail;   // it can be asked for again

    // --- the list of bundles; a name that it lacks is an error, except for the first question
    bool IsServerContainsBundle(const std::string& bundleName) const;
    // Throws for a name that is not listed; ask IsServerContainsBundle first when in doubt.
    int GetBundleSize(const std::string& bundleName) const { return GetServerBundleParams(bundleName).filesize; }
    int GetBundleFullVersion(const std::string& bundleName) const { return GetServerBundleParams(bundleName).fullVersion; }   // spare
    const BundleParams& GetServerBundleParams(const std::string& bundleName) const;
    std::string GetBundleURL(const std::string& bundleName) const { return GetServerBundleParams(bundleName).fileName; }
    // Still throws for a name that the list lacks, as GetBundleURL does.
    bool IsBundleCached(const std::string& bundleName) const;              // from an earlier download; there are none

    // CurrentList chooses between the two at each question, so answers can change once the
    // server's list is loaded.
    std::unique_ptr<BundlesStorage> ServerBundlesStorage;
    std::unique_ptr<BundlesStorage> StreamingBundlesStorage;

    // --- assets. A full path begins with "Assets/"; what stands above the bundle's own folders does not matter.
    template <class T>
    T* GetBundleAsset(const std::string& bundleName, const std::string& fullPath, bool useAssetCache = true);
    // Unlike the search by full path, this throws while the bundle is not loaded.
    template <class T>
    T* GetBundleAssetByName(const std::string& bundleName, const std::string& assetName, bool useAssetCache = true);
    // Path "Shop" and name "Packs" give "Assets/SettingsBundles/Shop/Packs.asset". The answer is
    // remembered in every case, as there is no switch for it here.
    template <class T>
    T* GetSettingsAsset(const std::string& bundleName, const std::string& path, const std::string& assetName,
                        const std::string& extension = "asset") {
        return GetBundleAsset<T>(bundleName, Join("Assets/SettingsBundles", path, assetName, extension));
    }
    // The caller has to say whether the answer is remembered; there is no default as in
    // GetBundleAsset.
    template <class T>
    T* GetResourceAsset(const std::string& bundleName, const std::string& path, const std::string& assetName,
                        const std::string& extension, bool useAssetsCache) {
        return GetBundleAsset<T>(bundleName, Join("Assets/Prefabs/ResBundles", path, assetName, extension), useAssetsCache);
    }
    // The variant changes only the folder, and the bundle name is used as given. In SD the atlas
    // "a" is looked for at "Assets/Art/Locations/Atlases/SD/a.asset".
    template <class T>
    T* GetLocationAtlasAsset(const std::string& bundleName, const std::string& assetName) {
        return GetBundleAsset<T>(bundleName, Join("Assets/Art/Locations/Atlases", VariantFolder(), assetName, "asset"));
    }
    Material* GetLocationAsset(const std::string& bundleName, const std::string& assetName, const std::string& assetPath);

    // --- the settings by their names. Whoever asks includes the header of what it gets.
    TextAsset* GetSettingsXMLAsset(const std::string& path, const std::string& assetName);   // spare
    // Shares the bundle "settings_levels" with GetMatch3LevelData, but reads xml where that one
    // reads asset files.
    TextAsset* GetMatch3TextData(const std::string& path, const std::string& assetName);
    TextAsset* GetAdditionalProductsData(const std::string& path, const std::string& assetName);
    Asset* GetPasserDataBase(const std::string& assetName);

    // This getter and those after it that go through Setting read from the bundle "settings", so
    // it must be in before the first question. The default type saves callers from naming it; a
    // derived one can be given instead.
    template <class T = Cutscene::IStagesContainer>
    T* GetActionAsset(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = EventPackSettings>
    T* GetEventPackSettingsAsset(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }   // spare
    template <class T = Business::BusinessSettings>
    T* GetBusinessPackSettingsAsset(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = AdvertisementSettings>
    T* GetAdvertisementSettingsAsset(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = Tooltips::TooltipDatabase>
    T* GetTooltipsAsset(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = LevelBoostersSettingsPack>
    T* GetLevelBoosterSettingsPack(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = BoostersSettings>
    T* GetBoosterSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = SpecialEventSettings>
    T* GetSpecialEventsSettings() { return Setting<T>("", "SpecialEventsSettings"); }
    template <class T = AnimalAreasObject>
    T* GetJournalData() { return Setting<T>("", "JournalData"); }
    // Has a bundle of its own, "settings_fue", which must be loaded apart from "settings".
    template <class T = FUESettings>
    T* GetFUESettings(const std::string& path, const std::string& assetName) { return GetSettingsAsset<T>("settings_fue", path, assetName); }
    template <class T = QuestsDatabase>
    T* GetQuestsDatabase(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = BuildingSettingsSpace::BuildingsSettings>
    T* GetBuildingSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = Shop::ShopPacksStorage>
    T* GetShopSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = Training::TrainingSettings>
    T* GetTrainingSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    // Needs "settings_levels" to be in, not "settings".
    template <class T = LevelData>
    T* GetMatch3LevelData(const std::string& path, const std::string& assetName) { return GetSettingsAsset<T>("settings_levels", path, assetName); }
    template <class T = TextStyleAtlassesSettings>
    T* GetTextStyleAtlassesSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }
    template <class T = SharingSettings>
    T* GetSharingSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }   // spare
    template <class T = OpenGraphSharingSettings>
    T* GetOGSharingSettings(const std::string& path, const std::string& assetName) { return Setting<T>(path, assetName); }   // spare

    // These are of "ui_main", and none until it is in.
    template <class T = TextStyleBase>
    T* GetTextStyle(const std::string& path, const std::string& assetName) {
        // Returning here keeps an early question out of the answer cache. Otherwise the miss would
        // be stored, and the style would stay missing after the bundle came in.
        if (!IsAssetBundleLoaded("ui_main")) return nullptr;
        return GetBundleAsset<T>("ui_main", Join("Assets/Prefabs/UIMainBundles", path, assetName, "asset"));
    }
    // Found by its bare name, not by a path, and null while "ui_main" is not in.
    template <class T = TaskDataBase>
    T* GetTaskSettings() { return OfMainUI<T>("TaskDataBase"); }
    template <class T = CurrencySettings>
    T* GetCurrencySettings() { return OfMainUI<T>("CurrencySettings"); }

 private:
    // What a search gave. Known with a null asset means looked for and not found; not known means
    // that the search is still to be made.
    struct Answer {
        bool isKnown = false;
        Ref<Object> asset;
    };

    Routine LoadAssetBundleWWW(std::string bundleName, bool necessaryLoad, std::function<void()> callback);
    void CheckShaders(const std::string& bundleName);
    // The reference is to one of the two storages, so it holds only as long as that storage does.
    const BundlesStorage& CurrentList() const;

    static std::string Join(const std::string& folder, const std::string& path, const std::string& name, const std::string& extension);
    // The folder segment for Join, which leaves an empty one out.
    std::string VariantFolder() const { return _variant == AssetBundlesVariant::GraphicsSD ? "SD" : ""; }
    Answer& FindAnswer(const std::string& bundleName, const std::type_info& type, const std::string& asked);
    static void ReportMissing(const std::string& bundleName, const std::string& path);
    // Stores the answer if it may, and hands the asset back so that callers can return it in one
    // step.
    template <class T>
    T* Remember(Answer& answer, T* asset, bool useAssetCache);
    template <class T>
    T* Setting(const std::string& path, const std::string& assetName) { return GetSettingsAsset<T>("settings", path, assetName); }
    // The check comes first because GetBundleAssetByName throws for a bundle that is not in. An
    // early question thus gives null and leaves nothing in the cache.
    template <class T>
    T* OfMainUI(const std::string& assetName) {
        return IsAssetBundleLoaded("ui_main") ? GetBundleAssetByName<T>("ui_main", assetName) : nullptr;
    }

    // The presence of an entry is what marks a bundle as loaded.
    struct AssetBundleCached {
        int Version = 0;
    };
    // Static, so it belongs to no single loader; Init clears it for that reason among the first
    // things.
    static inline WorldValue<std::unordered_map<std::string, AssetBundleCached>> _bundlesCache;
    // Entries are added and not removed here. References to them outlast later insertions, as
    // unordered_map promises, so an Answer can be held during a search.
    std::unordered_map<std::string, std::unordered_map<std::string, Answer>> _assetsCache;   // by bundle, then by type and path
    // An entry stands for a running load and is erased when that ends, well or badly. Its key is
    // what turns away a second request.
    std::unordered_map<std::string, std::shared_ptr<BundleLoad>> _bundlesLoadingWWW;
    AssetBundlesVariant _variant = AssetBundlesVariant::GraphicsHD;
};

// --- how assets are found

template <class T>
T* AssetBundlesLoader::Remember(Answer& answer, T* asset, bool useAssetCache) {
    // With useAssetCache false the answer stays unknown, and the next question searches again.
    if (useAssetCache) answer = {true, dynamic_cast<Object*>(asset)};
    return asset;
}

template <class T>
T* AssetBundlesLoader::GetBundleAsset(const std::string& bundleName, const std::string& fullPath, bool useAssetCache) {
    Answer& answer = FindAnswer(bundleName, typeid(T), fullPath);
    // A known answer is used even when useAssetCache is false, since that switch only stops
    // storing. A remembered miss returns null here and is not logged again.
    if (answer.isKnown) return dynamic_cast<T*>(answer.asset.Get());
    // A bundle that is not in gives null, as a missing asset does, and both go on to be
    // remembered. Asked too early with the default, a path is stored as {true, null}, and loading
    // the bundle later does not change that; asked with useAssetCache false, it can be found
    // later.
    T* asset = IsAssetBundleLoaded(bundleName) ? World::Current().Part<Assets>().Get<T>(bundleName, fullPath) : nullptr;
    if (!asset) ReportMissing(bundleName, fullPath);
    return Remember(answer, asset, useAssetCache);
}

template <class T>
T* AssetBundlesLoader::GetBundleAssetByName(const std::string& bundleName, const std::string& assetName, bool useAssetCache) {
    Answer& answer = FindAnswer(bundleName, typeid(T), assetName);
    if (answer.isKnown) return dynamic_cast<T*>(answer.asset.Get());
    // Thrown before anything is remembered, so the same question works once the bundle is in. An
    // answer already known is returned above without this check.
    if (!IsAssetBundleLoaded(bundleName)) throw std::runtime_error(bundleName);
    // A name that the loaded bundle lacks gives null and is remembered without a line in the log,
    // unlike in GetBundleAsset.
    return Remember(answer, World::Current().Part<Assets>().Get<T>(bundleName, assetName), useAssetCache);
}
