/*
 * Finds the settings of a drawing and paints it. DrawingRules gathers the rules of the atlas.json
 * files, lays those that fit a drawing over one another and remembers which were used. Painter
 * runs rsvg-convert on a drawing with the palette beside it, and goes through the cache to do so.
 */
#include "tools/content/Drawing.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include <algorithm>
#include <regex>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "tools/content/Command.h"

DESCRIBE(DrawingSettings) {
    type.Fields<&DrawingSettings::scale, &DrawingSettings::worldUnit, &DrawingSettings::pivot, &DrawingSettings::border,
                &DrawingSettings::mipmaps, &DrawingSettings::repeats, &DrawingSettings::moves, &DrawingSettings::sheet,
                &DrawingSettings::alone>();
}

void DrawingRules::Read(const std::string& folder, const std::string& place, std::string_view source,
                        Mistakes& mistakes) {
    Json json = ParseJson(place, source, mistakes);
    for (Json& member : json) rules.push_back({folder, place, std::move(member)});
}

DrawingSettings DrawingRules::For(const std::string& path, Mistakes& mistakes) {
    DrawingSettings settings;
    // Without a slash, npos + 1 is 0 and the whole path is the name. "ui/button-ok" gives
    // "button-ok", which fits the pattern "button-*".
    const std::string name = path.substr(path.find_last_of('/') + 1);
    for (Rule& rule : rules) {
        if (!path.starts_with(rule.folder) || fnmatch(rule.settings.name.c_str(), name.c_str(), 0) != 0) continue;
        rule.isUsed = true;
        SettingsReading reading(rule.place, mistakes);
        // Rules that fit are read into the same settings one after another, so the order of
        // reading decides which value stays.
        CodecOf<DrawingSettings>().read(rule.settings, &settings, reading);
    }
    return settings;
}

void DrawingRules::ReportUnused(Mistakes& mistakes) const {
    for (const Rule& rule : rules)
        if (!rule.isUsed)
            mistakes.push_back(
                fmt::format("{}:{}: no drawing is named '{}'", rule.place, rule.settings.line, rule.settings.name));
}

// --- painting

Painter::Painter(std::string source, const Cache& cache) : palette(std::move(source)), cache(cache) {
    static const std::regex id("\\bid=\"([^\"]+)\"");
    for (std::sregex_iterator at(palette.begin(), palette.end(), id), end; at != end; ++at) colors.insert((*at)[1]);
}

Image Painter::Draw(const std::string& drawing, float scale) const {
    const std::string zoom = fmt::format("{}", scale);
    // The key holds whatever changes the picture: a new palette means new pictures of all
    // drawings. The same zoom text goes to the key and to the program.
    auto files = cache.Get(HashOf({"drawing", drawing, palette, zoom}), [&] {
        ScratchFolder scratch;   // the drawing finds its palette beside it
        WriteWholeFile(scratch.path / "palette.svg", palette);
        WriteWholeFile(scratch.path / "drawing.svg", drawing);
        RunCommand({"rsvg-convert", "--zoom", zoom, "drawing.svg", "-o", "drawing.png"}, scratch.path);
        return std::vector<MadeFile>{{"drawing.png", ReadWholeFile(scratch.path / "drawing.png")}};
    });
    Image image;
    if (!image.Read(files[0].bytes)) throw std::runtime_error("it gives no picture");
    return image;
}

void Painter::CheckColors(const std::string& place, std::string_view drawing, Mistakes& mistakes) const {
    constexpr std::string_view kUse = "url(palette.svg#";
    for (size_t at = drawing.find(kUse); at != drawing.npos; at = drawing.find(kUse, at)) {
        at += kUse.size();
        // "url(palette.svg#red)" gives "red". If the bracket is missing, the name runs to the end
        // of the drawing.
        std::string_view color = drawing.substr(at, drawing.find(')', at) - at);
        if (colors.contains(color)) continue;
        auto line = std::count(drawing.begin(), drawing.begin() + static_cast<std::ptrdiff_t>(at), '\n') + 1;
        mistakes.push_back(fmt::format("{}:{}: the palette has no '{}'", place, line, color));
    }
}
