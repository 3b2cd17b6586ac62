#pragma once

#include <filesystem>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// 32 bytes that stand for all these texts, in this order.
std::string HashOf(std::initializer_list<std::string_view> texts);

struct MadeFile {
    std::string name, bytes;
};

// What takes long to make is kept under the hash of what it was made from, for all builds and work trees.
class Cache {
 public:
    explicit Cache(std::filesystem::path folder) : folder(std::move(folder)) {}
    std::vector<MadeFile> Get(const std::string& hash, const std::function<std::vector<MadeFile>()>& make) const;

 private:
    std::filesystem::path folder;
};
