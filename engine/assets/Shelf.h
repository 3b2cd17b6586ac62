#pragma once

#include <atomic>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/assets/ContentSource.h"

// Bytes that the background load has read before anybody needs them. All of them together are counted.
class ReadAhead {
 public:
    using Total = std::shared_ptr<std::atomic<size_t>>;
    ReadAhead(std::string bytes, Total total) : bytes(std::move(bytes)), size(this->bytes.size()), total(std::move(total)) { *this->total += size; }
    ~ReadAhead() { *total -= size; }
    ReadAhead(const ReadAhead&) = delete;
    std::string bytes;

 private:
    const size_t size;
    const Total total;
};

// One file of a loaded bundle, and the asset that it became.
struct StoredFile {
    std::string bundle, path, ending, place;
    std::shared_ptr<const ContentSource> source;
    size_t index = 0;
    std::unique_ptr<ReadAhead> readAhead;         // none: the source is asked

    enum class State { Waiting, Making, Made, Broken } state = State::Waiting;
    std::unique_ptr<Asset> asset;
    std::vector<std::unique_ptr<Asset>> parts;    // assets written inside this one

    size_t Size() const { return source->files[index].size; }
    std::string TakeBytes();
    std::string PeekBytes() const { return readAhead ? readAhead->bytes : source->Read(index); }
};

// The files of one bundle. A file is found by its whole path or by its last part, whatever the letter case and with or
// without its ending.
class Shelf {
 public:
    explicit Shelf(std::string name) : name(std::move(name)) {}
    const std::string name;

    void Add(std::shared_ptr<const ContentSource> source);   // hides what earlier ones have of the same path and ending
    void AppendMatches(std::string_view path, std::vector<StoredFile*>& matches) const;
    const std::vector<std::unique_ptr<StoredFile>>& Files() const { return files; }
    std::vector<StoredFile*> FilesIn(std::string_view folder) const;   // and in the folders there

 private:
    using Index = std::unordered_map<std::string, std::vector<StoredFile*>>;
    bool AppendFrom(const Index& index, const std::string& key, std::vector<StoredFile*>& matches) const;

    std::vector<std::unique_ptr<StoredFile>> files;
    Index byPath, byName;
};

// All loaded bundles, in the order in which they came, and the places where others can be found.
class Shelves {
 public:
    void AddPlace(std::filesystem::path folder) { places.push_back(std::move(folder)); }
    const std::vector<std::filesystem::path>& Places() const { return places; }
    bool CanOpen(std::string_view bundle) const;
    std::vector<std::string> AllNames() const;   // of what can be opened

    Shelf* Find(std::string_view bundle) const;
    Shelf* Add(std::unique_ptr<Shelf> shelf);
    std::unique_ptr<Shelf> Take(std::string_view bundle);

    // What an address can mean, the likeliest first: "bundle/path", else a path or name near by, else in any bundle.
    std::vector<StoredFile*> Matches(std::string_view address, std::string_view nearBundle = {}) const;

 private:
    std::vector<std::filesystem::path> places;
    std::vector<std::unique_ptr<Shelf>> all;
};

// Gathers a bundle's files from all places; none when no place has it. Needs nothing of the main thread.
// Throws std::runtime_error when a packed one is damaged.
std::unique_ptr<Shelf> OpenShelf(const std::vector<std::filesystem::path>& places, const std::string& bundle);
std::string LowerCase(std::string_view text);
