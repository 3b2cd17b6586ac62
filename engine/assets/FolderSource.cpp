/*
 * Serves loose files on disk through the ContentSource interface. OpenFolder lists them with their
 * sizes once, and each Read opens its file anew, so the content may have changed in between. The
 * ReadInto for sources without one of their own is here, too.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <stdexcept>

#include "engine/assets/ContentSource.h"

namespace {

struct FolderSource : ContentSource {
    std::string Read(size_t index) const override {
        const std::string& place = files[index].place;
        std::ifstream stream(place, std::ios::binary | std::ios::ate);
        // The stream was opened at its end, so its position is the size. If opening failed, the
        // size is 0 and the read below fails and throws.
        std::string bytes(stream ? static_cast<size_t>(stream.tellg()) : 0, '\0');
        stream.seekg(0);
        if (!stream.read(bytes.data(), static_cast<std::streamsize>(bytes.size())))
            throw std::runtime_error(fmt::format("{} cannot be read", place));
        return bytes;
    }
};

}   // namespace

void ContentSource::ReadInto(void* bytes, size_t index) const {
    const std::string read = Read(index);
    // The caller's buffer was sized by the list, so another length must not be copied.
    if (read.size() != files[index].size) throw std::runtime_error(fmt::format("{} has changed", files[index].place));
    std::memcpy(bytes, read.data(), read.size());
}

std::unique_ptr<ContentSource> OpenFolder(const std::filesystem::path& folder) {
    auto source = std::make_unique<FolderSource>();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file() || entry.path().filename().string().starts_with('.')) continue;
        std::filesystem::path path = entry.path().lexically_relative(folder);
        std::string ending = path.extension().string();
        source->files.push_back({path.replace_extension().generic_string(), ending, entry.path().generic_string(), entry.file_size()});
    }
    // Directory iteration has no defined order.
    std::sort(source->files.begin(), source->files.end(), [](auto& a, auto& b) { return a.place < b.place; });
    return source;
}
