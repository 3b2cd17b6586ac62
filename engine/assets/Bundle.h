#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/ContentSource.h"

// A packed bundle is one file: an index, then compressed blocks with a checksum each. Small files share a block.
//
//   "BUNDLE1\n", 32 bytes of recipe, then the index's two sizes (packed, unpacked)
//   the index, a block itself:  sizes of all blocks; for each file its block, place and size there, and its names
//   the blocks

struct [[nodiscard]] OpenedBundle {
    std::unique_ptr<ContentSource> source;   // none: the file is missing, damaged or no bundle
    std::string error;
};
OpenedBundle OpenBundle(const std::filesystem::path& file);
// What its writer gave as the recipe; empty when there is no such bundle.
std::string RecipeOfBundle(const std::filesystem::path& file);

class BundleWriter {
 public:
    void Add(std::string path, std::string ending, std::string place, std::string_view bytes);
    // `recipe` says in 32 bytes what the bundle was made from, so that nobody makes the same one twice.
    std::string Pack(std::string_view recipe) const;

 private:
    struct Entry {
        ContentSource::File file;
        size_t block, offset;
    };
    std::vector<Entry> entries;
    std::vector<std::string> blocks;
};
