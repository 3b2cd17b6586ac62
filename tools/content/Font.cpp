#include "tools/content/Font.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include <algorithm>
#include <charconv>
#include <set>

#include "engine/base/Describe.h"
#include "engine/text/Characters.h"
#include "tools/content/Command.h"

DESCRIBE(FontSettings) {
    type.Fields<&FontSettings::file, &FontSettings::number, &FontSettings::letters, &FontSettings::texts>();
}

TextLetters LettersOf(std::string name, std::string_view text) {
    std::set<char32_t> letters;
    bool isPlain =
        text.find("\\u") == text.npos && std::none_of(text.begin(), text.end(), [](char c) { return c & 0x80; });
    const std::u32string all = isPlain ? U"" : ToLetters(text);
    char32_t first = 0;   // of a pair
    for (size_t i = 0; i < all.size(); ++i) {
        if (all[i] >= 0x80) letters.insert(all[i]);
        if (all[i] != U'\\' || i + 5 >= all.size() || all[i + 1] != U'u') continue;
        const std::string digits(&all[i + 2], &all[i + 6]);
        uint32_t half = 0;
        std::from_chars(digits.data(), digits.data() + digits.size(), half, 16);
        if (half >= 0xDC00 && half < 0xE000)
            letters.insert(0x10000 + ((first - 0xD800) << 10) + (half - 0xDC00));
        else if (half < 0xD800 || half >= 0xE000)
            letters.insert(half);
        first = half;
    }
    return {std::move(name), {letters.begin(), letters.end()}};
}

std::u32string LettersIn(const std::vector<TextLetters>& texts, const std::vector<std::string>& patterns) {
    std::set<char32_t> letters;
    for (const TextLetters& text : texts)
        for (const std::string& pattern : patterns)
            if (fnmatch(pattern.c_str(), text.name.c_str(), 0) == 0)
                letters.insert(text.letters.begin(), text.letters.end());
    return {letters.begin(), letters.end()};
}

std::string CutFont(const FontSettings& settings, const std::u32string& letters, const Cache& cache) {
    const std::filesystem::path font = std::filesystem::path("/usr/share/fonts") / settings.file;
    std::string wanted = settings.letters;
    for (char32_t letter : letters)
        wanted += fmt::format("{}U+{:X}", wanted.empty() ? "" : ",", static_cast<uint32_t>(letter));
    // The font itself is too large to hash each time; a new version has another size.
    const std::string version =
        fmt::format("{} {} {}", settings.file, settings.number, std::filesystem::file_size(font));
    auto files = cache.Get(HashOf({"font", version, wanted}), [&] {
        ScratchFolder scratch;
        WriteWholeFile(scratch.path / "letters", wanted);
        RunCommand(
            {"pyftsubset", font.string(), fmt::format("--font-number={}", settings.number), "--unicodes-file=letters",
             "--layout-features=*", "--no-hinting", "--name-IDs=0,13,14", "--output-file=font"},
            scratch.path);
        return std::vector<MadeFile>{{"font", ReadWholeFile(scratch.path / "font")}};
    });
    return std::move(files[0].bytes);
}
