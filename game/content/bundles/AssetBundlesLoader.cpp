/*
 * Loads bundles, keeps track of which are in or on their way, and builds the names and paths under
 * which assets are asked for. Init has to run first, since the list lookups go through the two
 * storages that it makes. A load passes the guards in the Load methods and goes to one coroutine,
 * which keeps an entry in _bundlesLoadingWWW while it waits and, on success, writes one into
 * _bundlesCache before anyone is told. The asset getters here only put together a bundle name and
 * a path, and leave the search and its memory to the templates in the header.
 */
#include "game/content/bundles/AssetBundlesLoader.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/TextAsset.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shaders.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "game/core/GeneralSettings.h"

DESCRIBE(AssetBundlesLoader) { type.Base<Component>(); }

void AssetBundlesLoader::Init() {
    _bundlesCache->clear();
    _variant = CalculateAssetBundleVariant();
    World::Current().scenes.KeepAcrossLoads(object);
    const Folders& folders = World::Current().Part<Folders>();
    GeneralSettings* settings = GeneralSettings::Find();
    // Without settings both storages are made for version 0.
    int version = settings ? settings->MajorBundleVersionInt() : 0;
    ServerBundlesStorage = std::make_unique<BundlesStorage>(folders.persistent, version);
    // The leading colons are needed: inside the class the plain name means the member, not the
    // type.
    StreamingBundlesStorage = std::make_unique<::StreamingBundlesStorage>(folders.streaming + "/AssetBundles", version);
}

// --- names and the list

AssetBundlesLoader::AssetBundlesVariant AssetBundlesLoader::CalculateAssetBundleVariant() {
    const Device& device = World::Current().Part<Device>();
    Device::Size screen = device.screenSize ? device.screenSize() : Device::Size{};
    // A side of 0 means that the size is not known, which gives HD. The limit is on the shorter
    // side, so turning the device changes nothing: 1600 by 900 and 900 by 1600 are both SD, 1920
    // by 1080 is HD.
    bool isUnknown = screen.width == 0 || screen.height == 0;
    return !isUnknown && std::min(screen.width, screen.height) <= 900 ? AssetBundlesVariant::GraphicsSD : AssetBundlesVariant::GraphicsHD;
}

// On an SD device "ui" becomes "uisd". A name with "location_" anywhere in it comes back unchanged
// in either variant.
std::string AssetBundlesLoader::AppendVariantName(const std::string& bundleName) const {
    bool hasOneVariant = bundleName.find("location_") != std::string::npos;
    return hasOneVariant || _variant == AssetBundlesVariant::GraphicsHD ? bundleName : bundleName + "sd";
}

const BundlesStorage& AssetBundlesLoader::CurrentList() const {
    // The streaming list answers only while it is loaded and the server's is not. With neither
    // loaded, the server's storage is asked.
    bool isFromServer = ServerBundlesStorage->IsLoaded() || !StreamingBundlesStorage->IsLoaded();
    return isFromServer ? *ServerBundlesStorage : *StreamingBundlesStorage;
}

bool AssetBundlesLoader::IsServerContainsBundle(const std::string& bundleName) const { return CurrentList().Find(bundleName); }

const BundleParams& AssetBundlesLoader::GetServerBundleParams(const std::string& bundleName) const {
    const BundleParams* bundle = CurrentList().Find(bundleName);
    // The exception carries just the bundle's name, and callers get no null to check.
    if (!bundle) throw std::runtime_error(bundleName);
    return *bundle;
}

bool AssetBundlesLoader::IsBundleCached(const std::string& bundleName) const {
    // Asked only for its exception on a name that the list lacks; the address itself is dropped.
    GetBundleURL(bundleName);
    return false;
}

// --- loading

void AssetBundlesLoader::LoadAssetBundle(const std::string& bundleName, bool necessaryLoad) {
    // A finished or a running load turns the request into nothing, so a bundle is not loaded twice
    // at once.
    if (!IsAssetBundleLoaded(bundleName) && !_bundlesLoadingWWW.contains(bundleName))
        Run(LoadAssetBundleWWW(bundleName, necessaryLoad, {}));
}

// For a bundle that is already in, the callback runs inside this call, before it returns. After a
// failed load it is not run at all.
void AssetBundlesLoader::LoadAssetBundleWithCallback(const std::string& bundleName, bool necessaryLoad, std::function<void()> callback) {
    if (_bundlesLoadingWWW.contains(bundleName)) return;
    if (!IsAssetBundleLoaded(bundleName)) Run(LoadAssetBundleWWW(bundleName, necessaryLoad, std::move(callback)));
    else if (callback) callback();
}

// Its end is told in a later frame at the earliest, so that callers can finish what they are at.
Routine AssetBundlesLoader::LoadAssetBundleWWW(std::string bundleName, bool, std::function<void()> callback) {
    DebugLog("Load Asset Bundle {}", bundleName);
    // The name and the callback are taken by value because the coroutine outlives the call that
    // started it.
    std::shared_ptr<BundleLoad>& load = _bundlesLoadingWWW[bundleName];
    const BundleParams* listed = CurrentList().Find(bundleName);
    int version = listed ? listed->fullVersion : 0;
    if (listed) load = World::Current().Part<Assets>().LoadInBackground(bundleName);
    else load = std::make_shared<BundleLoad>(BundleLoad{.bundle = bundleName, .isDone = true, .failed = true});
    // A second owner: the reference above dies with the map entry, while the result is still read
    // after the erase.
    auto now = load;
    do co_await NextFrame{};
    while (!now->isDone);

    // Erased before the events, so that a handler of the failure can ask for the same bundle again
    // and is not turned away as a duplicate.
    _bundlesLoadingWWW.erase(bundleName);
    if (now->failed) {
        Log::Error("缺少:{}__{}", bundleName, 1);
        OnAssetBundleFail(bundleName);
        // A listed bundle that fails ends quietly after the event; an unlisted name also throws,
        // once the listeners have heard.
        if (!listed) throw std::runtime_error(bundleName);
        co_return;
    }
    DebugLog("Finish load Asset Bundle {}", bundleName);
    CheckShaders(bundleName);
    // Recorded before the event, so that listeners and the callback already find the bundle loaded
    // and can take assets from it. The version is the one listed when the load began.
    _bundlesCache.Get()[bundleName] = {version};
    OnAssetBundleLoad(bundleName);
    if (callback) callback();
}

// Materials lie in folders of that name. One with an unknown shader is painted plainly.
void AssetBundlesLoader::CheckShaders(const std::string& bundleName) {
    // Reads straight from Assets, because the bundle is not yet in _bundlesCache at this point. It
    // only writes to the log and changes no material.
    Assets& assets = World::Current().Part<Assets>();
    for (const std::string& path : assets.PathsIn(bundleName, "materials")) {
        auto* material = assets.Get<Material>(bundleName, path);
        if (!material) continue;
        if (Shaders::Exists(material->shader)) DebugLog("Found the shader: {} used in mat: {}", material->shader, material->name);
        else Log::Info("Cant not find the shader: {} used in mat: {}", material->shader, material->name);
    }
}

float AssetBundlesLoader::GetBundleLoadingProgress(const std::string& bundleName) const {
    if (IsAssetBundleLoaded(bundleName)) return 1;
    auto load = _bundlesLoadingWWW.find(bundleName);
    // Neither loaded nor on its way counts as 0, and so does a negative progress.
    return load == _bundlesLoadingWWW.end() ? 0 : std::max(load->second->progress, 0.f);
}

void AssetBundlesLoader::AbortAssetBundle(const std::string&) {}

// --- assets

std::string AssetBundlesLoader::Join(const std::string& folder, const std::string& path, const std::string& name,
                                     const std::string& extension) {
    // An empty path drops its segment, or two slashes would stand side by side. Folder "A", path
    // "b", name "c" and extension "xml" give "A/b/c.xml"; without the path it is "A/c.xml".
    return path.empty() ? fmt::format("{}/{}.{}", folder, name, extension) : fmt::format("{}/{}/{}.{}", folder, path, name, extension);
}

AssetBundlesLoader::Answer& AssetBundlesLoader::FindAnswer(const std::string& bundleName, const std::type_info& type,
                                                           const std::string& asked) {
    const TypeInfo* described = FindType(type);
    // The type is part of the key, so a miss under one type does not hide the asset from a
    // question under another. A new key makes an answer with isKnown false, which the caller fills
    // in.
    return _assetsCache[bundleName][(described ? described->name : type.name()) + asked];
}

void AssetBundlesLoader::ReportMissing(const std::string& bundleName, const std::string& path) {
    bool isLoaded = _bundlesCache->contains(bundleName);
    Log::Error("{}/{}", path, isLoaded ? "'" + bundleName + "' has no such asset" : "'" + bundleName + "' is not loaded");
}

Material* AssetBundlesLoader::GetLocationAsset(const std::string& bundleName, const std::string& assetName, const std::string& assetPath) {
    // In SD both the bundle and the folder change: bundle "b", path "P" and asset "m" lead to
    // "P/SD/m.mat" in "bsd".
    std::string bundle = _variant == AssetBundlesVariant::GraphicsSD ? bundleName + "sd" : bundleName;
    return GetBundleAsset<Material>(bundle, Join(assetPath, VariantFolder(), assetName, "mat"));
}

TextAsset* AssetBundlesLoader::GetSettingsXMLAsset(const std::string& path, const std::string& assetName) {
    return GetSettingsAsset<TextAsset>("settings", path, assetName, "xml");
}
TextAsset* AssetBundlesLoader::GetMatch3TextData(const std::string& path, const std::string& assetName) {
    return GetSettingsAsset<TextAsset>("settings_levels", path, assetName, "xml");
}
TextAsset* AssetBundlesLoader::GetAdditionalProductsData(const std::string& path, const std::string& assetName) {
    return GetSettingsAsset<TextAsset>("settings", path, assetName, "json");
}
Asset* AssetBundlesLoader::GetPasserDataBase(const std::string& assetName) {
    return GetSettingsAsset<Asset>("settings", "PassersData", assetName);
}
