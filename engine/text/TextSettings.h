#pragma once

#include <climits>
#include <cstdint>
#include <optional>

#include "engine/base/Math.h"
#include "engine/text/FontFamily.h"
#include "engine/text/RichText.h"

enum class TextVertical : uint8_t { Top, Middle, Bottom };
enum class TextOverflow : uint8_t {
    Overflow,   // goes on beyond the box
    Ellipsis,   // ends in "…" where it no longer fits
    Truncate,   // just ends there
};

// Which letters stand there.
struct TextWriting {
    Ref<FontFamily> font;
    LetterStyle style;          // before any tag
    bool readsTags = true;      // off for what players typed

    bool operator==(const TextWriting&) const = default;
};

// Where they stand.
struct TextPlacing {
    Rect box;
    float marginLeft = 0, marginTop = 0, marginRight = 0, marginBottom = 0;
    float size = 36;            // of the font
    bool autoSize = false;      // instead: the largest that fits the box without splitting a word
    float smallest = 18, largest = 72;
    TextAlign align = TextAlign::Left;
    TextVertical vertical = TextVertical::Top;
    bool wraps = true;
    TextOverflow overflow = TextOverflow::Overflow;
    float letterSpacing = 0, lineSpacing = 0;   // added, in parts of the font size

    bool operator==(const TextPlacing&) const = default;
};

struct TextGradient {
    Color lowerLeft, upperLeft, upperRight, lowerRight;   // over each line

    bool operator==(const TextGradient&) const = default;
};

// How they are painted.
struct TextPaint {
    Color color;
    std::optional<TextGradient> gradient;   // times the colour; words with a colour of their own keep it
    float outline = 0;                      // in parts of the font size
    Color outlineColor;
    int visibleCharacters = INT_MAX;        // as a person counts them, from the start
    // How large a unit of the box is on the screen once the text is at rest: each size on the way would be drawn anew.
    float pixelsPerUnit = 1;

    bool operator==(const TextPaint&) const = default;
};

struct TextSettings : TextWriting, TextPlacing, TextPaint {};
