#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Event.h"

class Json;
class SceneObject;
class Template;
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

    // --- bundles; "resources" is built in and always there
    std::shared_ptr<BundleLoad> LoadInBackground(std::string bundle);
    bool LoadNow(std::string_view bundle);
    bool IsLoaded(std::string_view bundle) const;
    void Unload(std::string_view bundle);
    std::vector<std::string> Loaded() const;

    // --- assets; none when missing or of another type. A template can be asked for as one of its components.
    template <class T>
    T* Get(std::string_view bundle, std::string_view path) { return dynamic_cast<T*>(Find(bundle, path, typeid(T))); }
    template <class T>
    T* Get(std::string_view address) { return dynamic_cast<T*>(Find(address, typeid(T))); }
    template <class T>
    T* GetBuiltIn(std::string_view path) { return Get<T>("resources", path); }
    Object* Find(std::string_view bundle, std::string_view path, const std::type_info& wanted);
    Object* Find(std::string_view address, const std::type_info& wanted);
    std::vector<std::string> PathsIn(std::string_view bundle, std::string_view folder = {}) const;

    // Assets made while the game runs (a downloaded picture, a copy of a settings asset) belong to the store, too.
    template <class T>
    T* Adopt(std::unique_ptr<T> asset) { return static_cast<T*>(AdoptAny(std::move(asset))); }

    // Each room teaches the store its kinds: the ending of a file (".png", ".ogg") and how its bytes become an asset.
    using Reader = std::function<std::unique_ptr<Asset>(std::string_view bytes, const std::string& address)>;
    void Teach(std::string ending, Reader reader);

    // Mistakes in content: file, line and key. The log has them, too; checks count them here.
    const std::vector<std::string>& Mistakes() const;

 private:
    Asset* AdoptAny(std::unique_ptr<Asset> asset);
    struct Inner;
    std::unique_ptr<Inner> inner;
};
