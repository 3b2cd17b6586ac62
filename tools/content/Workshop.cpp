#include "tools/content/Workshop.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>
#include <regex>

#include "tools/content/Command.h"
#include "tools/content/FigureCut.h"

namespace fs = std::filesystem;

static bool IsSound(const SourceFile& file) {
    return file.ending == ".fx" || file.ending == ".tune";
}

Workshop::Workshop(const fs::path& palette, const fs::path& sounds, const fs::path& cache,
                   std::vector<TextLetters> texts)
    : cache(cache),
      painter(ReadWholeFile(palette), this->cache),
      sounds(fs::absolute(sounds)),
      soundProgram(ReadWholeFile(sounds)),
      texts(std::move(texts)) {}

int Workshop::Slowness(const SourceFile& file) {
    for (auto [ending, slowness] : {std::pair(".tune", 4), {".font", 3}, {".fx", 2}, {".svg", 1}})
        if (file.ending == ending) return slowness;
    return 0;
}

std::string Workshop::Surroundings(const SourceFile& file) const {
    if (IsSound(file)) return soundProgram;
    if (file.ending == ".svg") return painter.Palette();
    if (file.ending != ".font") return {};
    Mistakes ignored;   // they are told when the font is made
    std::string letters;
    for (char32_t letter : LettersIn(texts, ReadSettings<FontSettings>(file.place, file.bytes, ignored).texts))
        letters += fmt::format("{} ", static_cast<uint32_t>(letter));
    return letters;
}

static void CheckXml(const SourceFile& file, Mistakes& mistakes) {
    pugi::xml_document document;
    auto result = document.load_buffer(file.bytes.data(), file.bytes.size());
    if (result) return;
    auto line = std::count(file.bytes.begin(), file.bytes.begin() + result.offset, '\n') + 1;
    mistakes.push_back(fmt::format("{}:{}: {}", file.place, line, result.description()));
}

Made Workshop::Make(const SourceFile& file, const DrawingSettings& settings) const {
    Made made;
    try {
        if (file.ending == ".svg")
            Draw(file, settings, made);
        else if (IsSound(file))
            RenderSound(file, made);
        else if (file.ending == ".font")
            CutLetters(file, made);
        else
            made.files.push_back(file);
        if (file.ending == ".json") ParseJson(file.place, file.bytes, made.mistakes);
        if (file.ending == ".xml") CheckXml(file, made.mistakes);
    } catch (const std::exception& error) {
        static const std::regex withLine(".*line (\\d+) column \\d+ of data: (.*)");
        made.mistakes.push_back(file.place + std::regex_replace(": " + std::string(error.what()), withLine, ":$1: $2"));
    }
    return made;
}

void Workshop::Draw(const SourceFile& file, const DrawingSettings& settings, Made& made) const {
    painter.CheckColors(file.place, file.bytes, made.mistakes);
    Picture whole{file.path, file.Folder(), file.place, painter.Draw(file.bytes, settings.scale), settings};
    if (settings.moves || file.bytes.find("data-pivot=") != std::string::npos) {
        FigureCut cut = CutFigure(whole, file.bytes, painter);
        made.pictures = std::move(cut.parts);
        made.files.push_back({file.path + "-figure", ".json", file.place, std::move(cut.sheet)});
        whole.settings.alone |= whole.image.height > 200;   // who shows the parts has no use for it
    }
    made.pictures.push_back(std::move(whole));
}

void Workshop::RenderSound(const SourceFile& file, Made& made) const {
    const std::string name = file.Name() + file.ending;   // the renderer's chance comes from the name
    auto rendered = cache.Get(HashOf({"sound", name, file.bytes, soundProgram}), [&] {
        ScratchFolder scratch;
        WriteWholeFile(scratch.path / name, file.bytes);
        RunCommand({"python3", sounds.string(), "--quiet", "out", name}, scratch.path);
        std::vector<MadeFile> files;
        for (const auto& entry : fs::directory_iterator(scratch.path / "out"))
            files.push_back({entry.path().stem().string(), ReadWholeFile(entry.path())});
        std::sort(files.begin(), files.end(), [](auto& a, auto& b) { return a.name < b.name; });
        return files;
    });
    for (MadeFile& each : rendered)
        made.files.push_back({file.Folder() + each.name, ".ogg", file.place, std::move(each.bytes)});
}

void Workshop::CutLetters(const SourceFile& file, Made& made) const {
    auto settings = ReadSettings<FontSettings>(file.place, file.bytes, made.mistakes);
    made.files.push_back({file.path, ".ttf", file.place, CutFont(settings, LettersIn(texts, settings.texts), cache)});
}
