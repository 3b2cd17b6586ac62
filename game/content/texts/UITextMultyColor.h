#pragma once

#include <string>
#include <utility>

// Texts of two colours. Spare: nothing asks for it yet.
struct UITextMultyColor {
    static constexpr const char* COLOR_BROWN_KEY = "#9C3C00FF";
    static constexpr const char* COLOR_RED_KEY = "#FF2020FF";
    static constexpr const char* COLOR_LIGHT_RED_KEY = "#BE3B1BFF";
    static constexpr const char* COLOR_WHITE = "#FFFFFFFF";

    using ColoredText = std::pair<std::string, std::string>;   // the text and its colour
    static std::string GetStringWithColorKeys(const ColoredText& firstPartData, const ColoredText& secondPartData) {   // spare
        return GetTagFromColor(firstPartData.second) + firstPartData.first + GetTagFromColor(secondPartData.second) +
               secondPartData.first;
    }
    static std::string GetTagFromColor(const std::string& color) { return "<color=" + color + ">"; }
};
