#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

class Typography;

enum class TextAlign : uint8_t { Left, Center, Right };

// How letters look as far as tags decide it; the rest comes from the text's settings.
struct LetterStyle {
    bool bold = false, italic = false, underlined = false, struck = false;
    bool keepsTogether = false;          // <nobr>
    bool hasColor = false, hasAlign = false;
    uint8_t alpha = 255;
    Color32 color;
    TextAlign align = TextAlign::Left;
    // The size is sizeFactor x the text's own size + sizeExtra.
    float sizeFactor = 1, sizeExtra = 0;
    bool operator==(const LetterStyle&) const = default;
};

// A text taken apart. Tags:
//   <b> <i> <u> <s>   <color=#RRGGBB> (also #RGB, #RRGGBBAA, names)   <alpha=#AA>   <size=40> <size=120%> <size=+4>
//   <align=center>    <style=name>    <sprite=coin> <sprite name="coin">    <br>    <nobr>
// Each reaches to its closing tag or to the end. What is no tag of these stays in the text.
struct RichText {
    static constexpr char32_t kIcon = 0xFFFC;   // stands in the letters for the next of `icons`

    struct Span {
        uint32_t from;   // up to the next span's
        LetterStyle style;
    };

    std::u32string letters;
    std::vector<Span> spans;   // at least one
    std::vector<std::string> icons;

    void Read(std::string_view source, const LetterStyle& start, const Typography& typography);
    void TakeAsItIs(std::string_view source, const LetterStyle& start);
};
