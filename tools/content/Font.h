#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tools/content/Cache.h"

// A .font file names one of the system's fonts and says which letters the game takes of it.
struct FontSettings {
    std::string file;      // below /usr/share/fonts
    int number = 0;        // in a file that holds several fonts
    std::string letters;   // always there: "U+20-17F, U+400-45F"
    std::vector<std::string> texts;   // and all that these files use: "*", "JA_*"
};

// A text file, and the letters in it that not every font has. What JSON writes as \u00e4 counts as the letter.
struct TextLetters {
    std::string name;   // of the file, without folder and ending
    std::u32string letters;
};
TextLetters LettersOf(std::string name, std::string_view text);
std::u32string LettersIn(const std::vector<TextLetters>& texts, const std::vector<std::string>& patterns);

std::string CutFont(const FontSettings& settings, const std::u32string& letters, const Cache& cache);
