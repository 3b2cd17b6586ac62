#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "tools/content/Drawing.h"
#include "tools/content/Font.h"

struct SourceFile {
    std::string path, ending;   // within its bundle: "ui/panel" and ".svg"
    std::string place, bytes;   // "content/ui_main/ui/panel.svg"
    std::string Name() const { return path.substr(path.find_last_of('/') + 1); }
    std::string Folder() const { return path.substr(0, path.find_last_of('/') + 1); }
};

// What the game gets for one source file.
struct Made {
    std::vector<SourceFile> files;
    std::vector<Picture> pictures;
    Mistakes mistakes;
};

// Turns source files into what the game reads, on any thread.
class Workshop {
 public:
    // `sounds` is the program that renders recipes; `texts` decide which letters the fonts have.
    Workshop(const std::filesystem::path& palette, const std::filesystem::path& sounds,
             const std::filesystem::path& cache, std::vector<TextLetters> texts);

    Made Make(const SourceFile& file, const DrawingSettings& settings) const;
    // What else the result depends on: palette, renderer, letters. Empty for files that stay as they are.
    std::string Surroundings(const SourceFile& file) const;
    static int Slowness(const SourceFile& file);

 private:
    void Draw(const SourceFile& file, const DrawingSettings& settings, Made& made) const;
    void RenderSound(const SourceFile& file, Made& made) const;
    void CutLetters(const SourceFile& file, Made& made) const;

    Cache cache;
    Painter painter;
    std::filesystem::path sounds;
    std::string soundProgram;
    std::vector<TextLetters> texts;
};
