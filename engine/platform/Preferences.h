#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/platform/Files.h"

class World;

// Small values that outlive the game: World::Current().Part<Preferences>(). A change is in the file when its call
// returns, so it survives the sudden end of the program. Any thread may read and write.
class Preferences {
 public:
    explicit Preferences(World& world);
    explicit Preferences(std::string path);

    // A missing value, or one of another type, reads as `otherwise`.
    int GetInt(std::string_view key, int otherwise = 0) const;
    float GetFloat(std::string_view key, float otherwise = 0) const;
    std::string GetText(std::string_view key, std::string_view otherwise = {}) const;
    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void SetText(std::string_view key, std::string_view value);

    bool Has(std::string_view key) const;
    void Delete(std::string_view key);
    std::vector<std::string> Keys() const;

    bool AreOnDisk() const;   // false while a change does not get through, for instance to a full disk
    void Save();              // makes them survive an empty battery, too; takes longer than a frame may

 private:
    using Value = std::variant<int, float, std::string>;

    void Load();
    bool Read(std::string_view line);
    template <class T>
    T Get(std::string_view key, T otherwise) const;
    void Set(std::string_view key, Value value);
    void Append(const std::string& line);
    void Rewrite();

    const std::string path;
    mutable std::recursive_mutex lock;   // a failing write is logged, and who hears the log may ask for a value
    std::map<std::string, Value, std::less<>> values;
    std::optional<FileAppender> file;
    bool isSaved = true;   // on the disk itself
    bool isWhole = true;   // false when a change did not get through, for instance to a full disk
};
