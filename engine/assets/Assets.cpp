/*
 * Keeps the loaded bundles and the assets adopted while the game runs, and answers lookups in
 * them. A lookup takes the matching files from the shelves and has the maker turn them into
 * assets. Bundles come in at once or through the background reader, whose finished jobs a step in
 * the window pass puts on the shelves. Assets that leave are told first and then go to the
 * graveyard, which the same step sweeps. Kinds of files register themselves in a list that the
 * constructor reads.
 */
#include "engine/assets/Assets.h"

#include <fmt/format.h>

#include <algorithm>
#include <unordered_set>

#include "engine/assets/AssetMaker.h"
#include "engine/assets/BackgroundReader.h"
#include "engine/assets/StoredBytes.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Codec.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

static constexpr const char* kBuiltIn = "resources";
static constexpr double kSecondsToKeepReadAhead = 20;

struct Assets::Inner {
    struct Load {
        std::shared_ptr<BundleLoad> told;
        std::shared_ptr<BackgroundReader::Job> job;
    };

    struct Fresh {
        std::string bundle;
        double until;
    };

    World& world;
    Shelves shelves;
    // Holds a reference to the shelves, so it has to be declared after them.
    AssetMaker maker{shelves};
    std::vector<Load> loads;
    std::vector<Fresh> fresh;   // what they have read ahead is kept for the scene that is about to begin
    std::vector<std::unique_ptr<Asset>> adopted;
    Graveyard graveyard;
    bool finishLoadsEachFrame = false;
    bool builtInIsBroken = false;
    // Declared last and so destroyed first, while the loads and shelves still exist.
    BackgroundReader reader;

    explicit Inner(World& world) : world(world) {}

    bool OpenNow(const std::string& bundle) {
        // This stays the reason when OpenShelf returns none; an exception replaces it with its
        // own.
        std::string error = "there is none of that name";
        try {
            auto shelf = OpenShelf(shelves.Places(), bundle);
            if (shelf) return shelves.Add(std::move(shelf));
        } catch (const std::exception& damage) {
            error = damage.what();
        }
        Log::Error("The bundle '{}' does not load: {}", bundle, error);
        return false;
    }
    Shelves& WithBuiltIn() {
        // Opened at the first lookup and not in the constructor, as LookIn can add places only
        // after that. A failure is remembered, or each lookup would try and log it again.
        if (!builtInIsBroken && !shelves.Find(kBuiltIn) && shelves.CanOpen(kBuiltIn)) builtInIsBroken = !OpenNow(kBuiltIn);
        return shelves;
    }
    void EndLoad(Load& load) {
        load.told->isDone = true;
        if (load.job->shelf) {
            load.told->progress = 1;
            shelves.Add(std::move(load.job->shelf));
            // A bundle that comes in at real time 100 keeps its read-ahead bytes until 120. Then
            // Step drops them.
            fresh.push_back({load.told->bundle, world.clock.realTime + kSecondsToKeepReadAhead});
            return;
        }
        load.told->failed = true;
        load.told->error = load.job->error;
        Log::Error("The bundle '{}' does not load: {}", load.told->bundle, load.told->error);
    }
    void Step() {
        graveyard.Sweep();
        for (Load& load : loads) {
            if (finishLoadsEachFrame) reader.Finish(*load.job);
            if (load.job->isDone) EndLoad(load);
            else load.told->progress = load.job->progress;
        }
        // Erased after the loop, which walks over this same list. Callers that hold the shared
        // BundleLoad can still read the result.
        std::erase_if(loads, [](Load& load) { return load.told->isDone; });
        std::erase_if(fresh, [&](Fresh& each) {
            if (each.until > world.clock.realTime) return false;
            // The bundle may have been unloaded in the meantime.
            if (Shelf* shelf = shelves.Find(each.bundle))
                for (auto& file : shelf->Files()) file->readAhead.reset();
            return true;
        });
    }
    void End(std::unique_ptr<Asset> asset) {
        // A file that was never made has no asset to end.
        if (!asset) return;
        try {
            asset->WhenUnloaded();
        } catch (...) {
            LogError(std::current_exception(), asset->bundle + "/" + asset->path + ": WhenUnloaded");
        }
        // Reached even when WhenUnloaded throws, so the asset goes in either case.
        graveyard.Bury(std::move(asset));
    }
};

// A constant sets this before the constructors of static objects run, so kinds can register from
// different source files in whatever order these are started.
static AssetKind* firstKind = nullptr;
AssetKind::AssetKind(const char* ending, Assets::Reader reader, const std::type_info& made)
    : ending(ending), reader(std::move(reader)), made(made), next(firstKind) {
    // Each kind puts itself at the head, so the list runs from the newest to the oldest.
    firstKind = this;
}

static std::unique_ptr<TextAsset> ReadText(std::string_view bytes, const std::string&) {
    auto asset = std::make_unique<TextAsset>();
    asset->text = bytes;
    return asset;
}
static const AssetKind plainText(".txt", ReadText), xml(".xml", ReadText), table(".csv", ReadText);

Assets::Assets(World& world) : inner(std::make_unique<Inner>(world)) {
    // If two kinds share an ending, the one registered first wins, as it comes last in the list
    // and overwrites the other. Endings have to be registered in lower case, because the maker
    // looks them up that way.
    for (AssetKind* kind = firstKind; kind; kind = kind->next) inner->maker.readers[kind->ending] = {kind->reader, &kind->made};
    // CanOpen is asked first, so that a folder name taken for a bundle, like 'icons' in
    // 'icons/sword', fails quietly instead of logging an error.
    inner->maker.loadNow = [this](std::string_view bundle) { return inner->shelves.CanOpen(bundle) && LoadNow(bundle); };
    world.OnPass(Pass::Window, [this] { inner->Step(); });
    world.scenes.build = [this](const std::string& name, std::vector<std::unique_ptr<SceneObject>>& made) {
        auto* scene = Get<SceneAsset>(name);
        if (scene) made = scene->MakeObjects();
        // Tells a missing scene from an empty one, which gives no objects but is still true.
        return scene != nullptr;
    };
}
Assets::~Assets() = default;

void Assets::LookIn(std::string folder) { inner->shelves.AddPlace(std::move(folder)); }

// --- bundles

std::shared_ptr<BundleLoad> Assets::LoadInBackground(std::string bundle) {
    for (auto& load : inner->loads)
        if (load.told->bundle == bundle) return load.told;
    auto told = std::make_shared<BundleLoad>(BundleLoad{bundle});
    // The answer is complete at once and never enters the list of loads.
    if (IsLoaded(bundle)) {
        told->progress = 1;
        told->isDone = true;
        return told;
    }
    auto job = std::make_shared<BackgroundReader::Job>();
    job->bundle = bundle;
    job->places = inner->shelves.Places();
    job->endings = {".json", ".sprite"};
    // The job is told which endings this program can use: JSON, cut pictures and those with a
    // reader. All of it is set before the job is handed over below.
    for (auto& [ending, reader] : inner->maker.readers) job->endings.insert(ending);
    inner->loads.push_back({told, job});
    inner->reader.Add(job);
    return told;
}

bool Assets::LoadNow(std::string_view bundle) {
    if (IsLoaded(bundle)) return true;
    for (auto& load : inner->loads) {
        if (load.told->bundle != bundle) continue;
        // A load that is under way is waited for and ended here, rather than opening the bundle a
        // second time. Those who asked for it in the background see it done, too.
        inner->reader.Finish(*load.job);
        inner->EndLoad(load);
        // Read before the erase, which destroys the entry that load refers to.
        bool worked = !load.told->failed;
        std::erase_if(inner->loads, [&](auto& other) { return other.told->isDone; });
        return worked;
    }
    return inner->OpenNow(std::string(bundle));
}

// Even this question may open the built-in bundle.
bool Assets::IsLoaded(std::string_view bundle) const { return inner->WithBuiltIn().Find(bundle) != nullptr; }

void Assets::FinishLoadsEachFrame(bool value) { inner->finishLoadsEachFrame = value; }

void Assets::Unload(std::string_view bundle) {
    // The shelf is taken out first, so that a WhenUnloaded which looks for assets no longer finds
    // those of this shelf. Its files live until the end of this method.
    std::unique_ptr<Shelf> shelf = inner->shelves.Take(bundle);
    if (!shelf) return;
    for (auto& file : shelf->Files()) {
        inner->End(std::move(file->asset));
        for (auto& part : file->parts) inner->End(std::move(part));
    }
}

// --- assets

Object* Assets::FindThat(std::string_view bundle, std::string_view path, const Fits& fits) {
    std::vector<StoredFile*> matches;
    // A bundle that is not loaded leaves the matches empty, and the answer is none.
    if (Shelf* shelf = inner->WithBuiltIn().Find(bundle)) shelf->AppendMatches(path, matches);
    return inner->maker.Find(matches, fits);
}
Object* Assets::FindThat(std::string_view address, const Fits& fits) {
    // The shelves are asked directly and not through the maker's own search by address, so a
    // lookup from code does not bring in a missing bundle as a reference in content does.
    return inner->maker.Find(inner->WithBuiltIn().Matches(address), fits);
}
Object* Assets::Find(std::string_view bundle, std::string_view path, const std::type_info& wanted) {
    return FindThat(bundle, path, FitsType(wanted));
}
Object* Assets::Find(std::string_view address, const std::type_info& wanted) { return FindThat(address, FitsType(wanted)); }

StoredBytes Assets::Open(std::string_view address) const {
    // The address has to end with path and ending: 'music/songs/intro.ogg' gives the file
    // 'songs/intro' with '.ogg', while 'music/songs/intro' gives nothing. Letter case does not
    // matter.
    for (StoredFile* file : inner->WithBuiltIn().Matches(address))
        if (LowerCase(address).ends_with(LowerCase(file->path + file->ending))) return {file->source, file->index};
    return {};
}

std::vector<std::string> Assets::PathsIn(std::string_view bundle, std::string_view folder) const {
    std::vector<std::string> paths;
    std::unordered_set<std::string> known;   // files that differ in their ending only are one path
    Shelf* shelf = inner->WithBuiltIn().Find(bundle);
    for (StoredFile* file : shelf ? shelf->FilesIn(folder) : std::vector<StoredFile*>())
        if (known.insert(LowerCase(file->path)).second) paths.push_back(file->path);
    return paths;
}

std::vector<Asset*> Assets::AllOf(const std::type_info& kind, std::string_view bundle, std::string_view folder) {
    std::vector<Asset*> all;
    Fits fits = FitsType(kind);
    Shelf* shelf = inner->WithBuiltIn().Find(bundle);
    for (StoredFile* file : shelf ? shelf->FilesIn(folder) : std::vector<StoredFile*>()) {
        // Sorts out files by their kind alone, so that others are not made just to be thrown
        // aside.
        if (!inner->maker.CanBecome(*file, kind)) continue;
        Asset* asset = inner->maker.Make(*file);
        // CanBecome may say yes too often, so the asset itself is checked; GetAll relies on it for
        // its static_cast. A template does not count for a component inside it, unlike in Get.
        if (asset && fits(*asset)) all.push_back(asset);
    }
    return all;
}

Asset* Assets::AdoptAny(std::unique_ptr<Asset> asset) {
    // The store owns the asset before WhenLoaded runs, and keeps it if that throws. It must not be
    // null, since it is called unchecked.
    Asset* adopted = inner->adopted.emplace_back(std::move(asset)).get();
    try {
        adopted->WhenLoaded();
    } catch (...) {
        LogError(std::current_exception(), adopted->name + ": WhenLoaded");
    }
    return adopted;
}

Asset* Assets::CopyAny(const Asset& asset) {
    const TypeInfo& type = TypeOf(asset);
    std::unique_ptr<Asset> copy(dynamic_cast<Asset*>(type.createObject()));
    CopyFields(type, type.fromObject(const_cast<Asset*>(&asset)), type.fromObject(copy.get()));
    // These are set by hand, as the description of Asset lists no fields. The copy has the address
    // of its model, but a lookup by address still gives the model, because adopted assets are on
    // no shelf.
    copy->name = asset.name;
    copy->bundle = asset.bundle;
    copy->path = asset.path;
    return AdoptAny(std::move(copy));
}

void Assets::Destroy(Asset* asset) {
    auto found = std::find_if(inner->adopted.begin(), inner->adopted.end(), [&](auto& each) { return each.get() == asset; });
    // Null ends here silently. An asset from a bundle is refused with an error, since its file
    // owns it.
    if (found == inner->adopted.end()) {
        if (asset) Log::Error("'{}/{}' belongs to its bundle and goes with it", asset->bundle, asset->path);
        return;
    }
    // Out of the list before End, because WhenUnloaded may adopt or destroy other assets, and that
    // would make the iterator invalid.
    auto gone = std::move(*found);
    inner->adopted.erase(found);
    inner->End(std::move(gone));
}

// --- checks

const std::vector<std::string>& Assets::Mistakes() const { return inner->maker.mistakes; }

std::vector<std::string> Assets::AllBundles() const { return inner->shelves.AllNames(); }

int Assets::MakeEverythingIn(std::string_view bundle) {
    Shelf* shelf = inner->WithBuiltIn().Find(bundle);
    if (!shelf) return 0;
    // Counts files and not the parts inside them. Those made earlier count again; broken ones and
    // kinds without a reader do not.
    return static_cast<int>(std::count_if(shelf->Files().begin(), shelf->Files().end(),
                                          [&](auto& file) { return inner->maker.Make(*file) != nullptr; }));
}
