#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

// Where the files of one bundle lie: a folder of loose files, or a packed bundle. Its files can be read from any thread.
class ContentSource {
 public:
    struct File {
        std::string path;     // within the bundle, without the ending: "ui/panel"
        std::string ending;   // ".json"
        std::string place;    // for people: "content/ui_main/ui/panel.json"
        size_t size;          // in bytes, for the progress of a load
    };

    virtual ~ContentSource() = default;
    virtual std::string Read(size_t index) const = 0;         // throws std::runtime_error, as the next one
    virtual void ReadInto(void* bytes, size_t index) const;   // as many as its size says
    std::vector<File> files;
};

// The loose files of a folder, in the order of their names.
std::unique_ptr<ContentSource> OpenFolder(const std::filesystem::path& folder);
