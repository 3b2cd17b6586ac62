/*
 * Finds stored files by the addresses that content uses. OpenShelf merges the sources of one
 * bundle from all places into a Shelf, which keeps each file under its lowercase path and under
 * its last part. Shelves holds the opened bundles and asks them in order of closeness. Lookups
 * return lists of candidates, best first, and leave the choice to the caller; the pointers in them
 * belong to the shelf.
 */
#include "engine/assets/Shelf.h"

#include <algorithm>
#include <set>
#include <stdexcept>

#include "engine/assets/Bundle.h"
#include "engine/assets/StoredBytes.h"

// Changes ASCII letters only, so the result doesn't depend on the locale and the bytes of other
// UTF-8 characters stay as they are.
std::string LowerCase(std::string_view text) {
    std::string lower(text);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return lower;
}

// Without a slash find_last_of gives npos, and npos + 1 is 0: the whole path is returned.
static std::string_view LastPart(std::string_view path) { return path.substr(path.find_last_of('/') + 1); }

size_t StoredBytes::Size() const { return source->files[index].size; }
void StoredBytes::ReadInto(void* bytes) const { source->ReadInto(bytes, index); }

// Bytes read ahead are moved out and given up, so a second call reads from the source again.
std::string StoredFile::TakeBytes() {
    if (!readAhead) return source->Read(index);
    std::string bytes = std::move(readAhead->bytes);
    readAhead.reset();
    return bytes;
}

// A file with the same path, whatever its case, and the same ending replaces the earlier one: the
// StoredFile stays and is pointed at the new source. Pointers to it and its entries in both
// indexes remain valid, so a source added later wins without a second match.
void Shelf::Add(std::shared_ptr<const ContentSource> source) {
    for (size_t i = 0; i < source->files.size(); ++i) {
        const ContentSource::File& from = source->files[i];
        std::string key = LowerCase(from.path);
        auto& samePath = byPath[key];
        auto same = std::find_if(samePath.begin(), samePath.end(), [&](auto* file) { return file->ending == from.ending; });
        StoredFile* file = same == samePath.end() ? nullptr : *same;
        if (!file) {
            file = files.emplace_back(std::make_unique<StoredFile>()).get();
            samePath.push_back(file);
            byName[std::string(LastPart(key))].push_back(file);
        }
        file->bundle = name;
        file->path = from.path;
        file->ending = from.ending;
        file->place = from.place;
        file->source = source;
        file->index = i;
    }
}

// Tries the key as it is, then without its ending: "ui/panel.json" becomes "ui/panel", with the
// ".json" file in front. The full key goes first because a path may itself contain a dot. Returns
// whether the index had an entry.
bool Shelf::AppendFrom(const Index& index, const std::string& key, std::vector<StoredFile*>& matches) const {
    if (auto found = index.find(key); found != index.end()) {
        matches.insert(matches.end(), found->second.begin(), found->second.end());
        return true;
    }
    size_t dot = key.find_last_of('.');
    // A dot before the last slash belongs to a folder, as in "v1.2/panel", and is no ending.
    if (dot == std::string::npos || key.find('/', dot) != std::string::npos) return false;
    auto found = index.find(key.substr(0, dot));
    if (found == index.end()) return false;
    // Of several files that differ in their ending only, the one that was asked for comes first.
    for (bool wanted : {true, false})
        for (StoredFile* file : found->second)
            if ((LowerCase(file->ending) == key.substr(dot)) == wanted) matches.push_back(file);
    return true;
}

void Shelf::AppendMatches(std::string_view path, std::vector<StoredFile*>& matches) const {
    std::string key = LowerCase(path);
    if (AppendFrom(byPath, key, matches)) return;
    if (key.find('/') == std::string::npos) {
        AppendFrom(byName, key, matches);
        return;
    }
    // A path from the root of all content has folders above those of the bundle.
    if (!key.starts_with("assets/")) return;
    // Drops one folder at a time until something matches: "assets/game/ui/panel" is tried as
    // "game/ui/panel", then "ui/panel", then "panel". The longest match wins.
    for (size_t slash = key.find('/'); slash != std::string::npos; slash = key.find('/'))
        if (AppendFrom(byPath, key = key.substr(slash + 1), matches)) return;
}

std::vector<StoredFile*> Shelf::FilesIn(std::string_view folder) const {
    std::string start = LowerCase(folder);
    // The slash keeps "ui" from matching "uikit/button" as well. An empty folder stays empty and
    // matches every file.
    if (!start.empty() && !start.ends_with('/')) start += '/';
    std::vector<StoredFile*> found;
    for (auto& file : files)
        if (LowerCase(file->path).starts_with(start)) found.push_back(file.get());
    return found;
}

// --- all bundles

static bool IsBundleName(std::string_view name) {
    // The name becomes part of a file path. Without separators or a leading dot, names such as
    // ".." cannot lead out of the place.
    return !name.empty() && name[0] != '.' && name.find_first_of("/\\") == std::string_view::npos;
}

static constexpr const char* kPacked = ".bundle";
static std::filesystem::path PackedFile(const std::filesystem::path& place, std::string_view bundle) {
    return place / (std::string(bundle) + kPacked);
}

bool Shelves::CanOpen(std::string_view bundle) const {
    // With an error code, a place that can't be examined counts as one without the bundle and
    // doesn't throw.
    std::error_code ignored;
    return IsBundleName(bundle) && std::any_of(places.begin(), places.end(), [&](const std::filesystem::path& place) {
               return std::filesystem::is_directory(place / bundle, ignored) || std::filesystem::exists(PackedFile(place, bundle), ignored);
           });
}

std::vector<std::string> Shelves::AllNames() const {
    // The set sorts the names and keeps one of each, as a bundle may lie in several places, or as
    // a folder beside its packed file.
    std::set<std::string> names;
    for (const std::filesystem::path& place : places) {
        std::error_code ignored;
        for (const auto& entry : std::filesystem::directory_iterator(place, ignored)) {
            const std::filesystem::path& path = entry.path();
            std::string name = entry.is_directory() ? path.filename().string() : path.extension() == kPacked ? path.stem().string()
                                                                                                             : "";
            if (IsBundleName(name)) names.insert(name);
        }
    }
    return {names.begin(), names.end()};
}

Shelf* Shelves::Find(std::string_view bundle) const {
    std::string wanted = LowerCase(bundle);
    for (auto& shelf : all)
        if (LowerCase(shelf->name) == wanted) return shelf.get();
    return nullptr;
}

Shelf* Shelves::Add(std::unique_ptr<Shelf> shelf) { return all.emplace_back(std::move(shelf)).get(); }

std::unique_ptr<Shelf> Shelves::Take(std::string_view bundle) {
    Shelf* wanted = Find(bundle);
    // For an unknown bundle `wanted` is null, which equals no shelf, so the search runs to the
    // end. The caller owns what is returned; files that others still point to go with it.
    auto found = std::find_if(all.begin(), all.end(), [&](auto& shelf) { return shelf.get() == wanted; });
    if (found == all.end()) return nullptr;
    auto shelf = std::move(*found);
    all.erase(found);
    return shelf;
}

// The order is the priority: the bundle that the address names, the one near by, then the rest in
// the order they were added. For "main/ui/panel" the shelf "main" is asked for "ui/panel", and the
// others for the whole address, since "main" may be just a folder.
std::vector<StoredFile*> Shelves::Matches(std::string_view address, std::string_view nearBundle) const {
    std::vector<StoredFile*> matches;
    size_t slash = address.find('/');
    Shelf* named = slash == std::string_view::npos ? nullptr : Find(address.substr(0, slash));
    if (named) named->AppendMatches(address.substr(slash + 1), matches);
    Shelf* near = nearBundle.empty() ? nullptr : Find(nearBundle);
    if (near) near->AppendMatches(address, matches);
    for (auto& shelf : all)
        if (shelf.get() != near) shelf->AppendMatches(address, matches);
    return matches;
}

// Null means that the name is not allowed or no place has the bundle; a packed file that exists
// but can't be opened throws instead. Later places override the files of earlier ones, through
// Shelf::Add.
std::unique_ptr<Shelf> OpenShelf(const std::vector<std::filesystem::path>& places, const std::string& bundle) {
    std::unique_ptr<Shelf> shelf;
    if (!IsBundleName(bundle)) return shelf;
    for (const std::filesystem::path& place : places) {
        std::error_code ignored;
        std::unique_ptr<ContentSource> source;
        // Within one place a folder goes before the packed file, which is then not opened at all.
        if (std::filesystem::is_directory(place / bundle, ignored)) source = OpenFolder(place / bundle);
        else if (std::filesystem::exists(PackedFile(place, bundle), ignored)) {
            OpenedBundle opened = OpenBundle(PackedFile(place, bundle));
            if (!opened.source) throw std::runtime_error(opened.error);
            source = std::move(opened.source);
        }
        if (!source) continue;
        if (!shelf) shelf = std::make_unique<Shelf>(bundle);
        shelf->Add(std::move(source));
    }
    return shelf;
}
