#pragma once

#include <string>
#include <string_view>

struct LocalizationUtils {
    // The text for so many of something. Its places ("{0}") are still to be filled.
    static std::string GetPluralized(std::string_view key, std::string_view sheetTitle, int numeral);
    static std::string GetPluralized(std::string_view key, int numeral);
};
