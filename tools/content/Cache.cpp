#include "tools/content/Cache.h"

#include <charconv>

#include "engine/platform/Crypto.h"
#include "tools/content/Command.h"

std::string HashOf(std::initializer_list<std::string_view> texts) {
    std::string all;
    for (std::string_view text : texts) {
        all += std::to_string(text.size()) + ":";
        all += text;
    }
    return Crypto::Sha256(all);
}

// A line "size name" stands before each file's bytes.
static bool Unpack(std::string_view packed, std::vector<MadeFile>& files) {
    while (!packed.empty()) {
        size_t space = packed.find(' '), end = packed.find('\n'), size = 0;
        if (end == packed.npos || space > end) return false;
        std::from_chars(packed.data(), packed.data() + space, size);
        if (size > packed.size() - end - 1) return false;
        files.push_back(
            {std::string(packed.substr(space + 1, end - space - 1)), std::string(packed.substr(end + 1, size))});
        packed.remove_prefix(end + 1 + size);
    }
    return !files.empty();
}

std::vector<MadeFile> Cache::Get(const std::string& hash, const std::function<std::vector<MadeFile>()>& make) const {
    const std::string name = Crypto::ToHex(hash);
    const std::filesystem::path kept = folder / name.substr(0, 2) / name.substr(2, 30);
    std::vector<MadeFile> files;
    if (std::filesystem::exists(kept) && Unpack(ReadWholeFile(kept), files)) return files;
    files = make();
    std::string packed;
    for (const MadeFile& file : files)
        packed += std::to_string(file.bytes.size()) + " " + file.name + "\n" + file.bytes;
    WriteWholeFile(kept, packed);
    return files;
}
