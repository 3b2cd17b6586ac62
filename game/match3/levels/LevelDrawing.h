#pragma once

#include <string>
#include <utility>

struct FieldData;

// A level as the project keeps it: a text file that draws the board with a sign for each cell.
// (content/settings_levels/README.md)
class LevelDrawing {
 public:
    explicit LevelDrawing(std::string path) : path(std::move(path)) {}

    [[nodiscard]] bool Read(FieldData& field) const;   // false, and a line in the log, when there is none or it is broken
    // What did not change is left as its author wrote it: the whole file, or else its remark and its signs.
    [[nodiscard]] bool Write(const FieldData& field) const;

    static std::string TextOf(const FieldData& field, const std::string& before = {});

 private:
    std::string path;
};
