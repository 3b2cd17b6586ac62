#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/assets/Asset.h"

class StoredBytes;
class World;

// A bundle on its way in.
struct BundleLoad {
    std::string bundle;
    float progress = 0;
    bool isDone = false;
    bool failed = false;
    std::string error;
};

// The world's asset store: World::Current().Part<Assets>(). An address is "bundle/path/to/asset", or a path or short
// name within a known bundle; letter case is ignored. The same address gives the same object for the whole run.
class Assets {
 public:
    explicit Assets(World& world);
    ~Assets();

    // Where bundles lie, packed or as folders of loose files. Of the same file, the one from the last place counts.
    void LookIn(std::string folder);

    // --- bundles; "resources" is built in and always there
    // Several callers share one load. One that failed can be asked for again.
    std::shared_ptr<BundleLoad> LoadInBackground(std::string bundle);
    bool LoadNow(std::string_view bundle);
    bool IsLoaded(std::string_view bundle) const;
    void Unload(std::string_view bundle);
    // For checks: every load ends in the frame after it was asked for, so that each run is the same.
    void FinishLoadsEachFrame(bool value);

    // --- assets; none when missing or of another type. A template can be asked for as one of its components.
    // T may be an interface that the asset has.
    template <class T>
    T* Get(std::string_view bundle, std::string_view path) { return dynamic_cast<T*>(FindThat(bundle, path, Is<T>)); }
    template <class T>
    T* Get(std::string_view address) { return dynamic_cast<T*>(FindThat(address, Is<T>)); }
    template <class T>
    T* GetBuiltIn(std::string_view path) { return Get<T>("resources", path); }
    Object* Find(std::string_view bundle, std::string_view path, const std::type_info& wanted);
    Object* Find(std::string_view address, const std::type_info& wanted);
    // A file itself, for what is too large to keep: "bundle/path.ending", which has to be right. Empty when it is missing.
    StoredBytes Open(std::string_view address) const;
    std::vector<std::string> PathsIn(std::string_view bundle, std::string_view folder = {}) const;
    // All files of one kind in a bundle, or in a folder of it. Files of other kinds are left alone.
    template <class T>
    std::vector<T*> GetAll(std::string_view bundle, std::string_view folder = {}) {
        std::vector<T*> all;
        for (Asset* asset : AllOf(typeid(T), bundle, folder)) all.push_back(static_cast<T*>(asset));
        return all;
    }

    // Assets made while the game runs (a downloaded picture, a copy of a settings asset) belong to the store, too.
    template <class T>
    T* Adopt(std::unique_ptr<T> asset) { return static_cast<T*>(AdoptAny(std::move(asset))); }
    // The same kind with the same fields; the assets that it refers to are shared.
    template <class T>
    T* Copy(const T& asset) { return static_cast<T*>(CopyAny(asset)); }
    void Destroy(Asset* asset);   // one that was adopted or copied

    // How the bytes of a file become an asset. Each room adds its kinds as an AssetKind, see below.
    using Reader = std::function<std::unique_ptr<Asset>(std::string_view bytes, const std::string& address)>;

    // Mistakes in content: file, line and key. The log has them, too; checks count them here.
    const std::vector<std::string>& Mistakes() const;
    std::vector<std::string> AllBundles() const;      // that lie in the places where it looks
    int MakeEverythingIn(std::string_view bundle);    // returns how many assets came of it

 private:
    template <class T>
    static bool Is(Object& object) { return dynamic_cast<T*>(&object) != nullptr; }
    Object* FindThat(std::string_view bundle, std::string_view path, const std::function<bool(Object&)>& fits);
    Object* FindThat(std::string_view address, const std::function<bool(Object&)>& fits);
    std::vector<Asset*> AllOf(const std::type_info& kind, std::string_view bundle, std::string_view folder);
    Asset* AdoptAny(std::unique_ptr<Asset> asset);
    Asset* CopyAny(const Asset& asset);
    struct Inner;
    std::unique_ptr<Inner> inner;
};

// Part of the program, as a type's description is: static const AssetKind pictures(".png", ReadPicture);
// The reader's result, a std::unique_ptr<Sprite>, says what such files are.
class AssetKind {
 public:
    template <class R>
    AssetKind(const char* ending, R reader)
        : AssetKind(ending, Assets::Reader(reader), typeid(typename std::invoke_result_t<R, std::string_view, std::string>::element_type)) {}

 private:
    friend class Assets;
    AssetKind(const char* ending, Assets::Reader reader, const std::type_info& made);
    const char* ending;
    Assets::Reader reader;
    const std::type_info& made;
    AssetKind* next;
};
