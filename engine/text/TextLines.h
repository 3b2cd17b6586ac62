#pragma once

#include <cstdint>
#include <limits>
#include <vector>

#include "engine/text/ShapedText.h"

struct TextLine {
    uint32_t from = 0, to = 0;   // its characters, the blanks at its end among them
    uint32_t shownTo = 0;        // without those blanks, or where the line is cut short
    bool hasEllipsis = false;
    float size = 0;              // of its largest letters
    float width = 0, height = 0;
    float left = 0, top = 0, baseline = 0;
};

// What decides where lines end.
struct LineRules {
    float size = 36;             // of the font
    float extraScale = 1;        // sizes that tags name outright shrink with a text that shrinks to fit
    float width = std::numeric_limits<float>::infinity();
    float letterSpacing = 0, lineSpacing = 0;   // in units
    float lineHeight = 1.2f;     // in parts of the font size

    float SizeOf(const LetterStyle& style) const { return style.sizeFactor * size + style.sizeExtra * extraScale; }
    float AdvanceOf(const ShapedText& text, const ShapedText::Character& character) const {
        return character.advance * SizeOf(text.StyleOf(character)) + letterSpacing;
    }
};

// Breaks the text into lines. False when a word was too long for a line and had to be split.
bool BreakLines(const ShapedText& text, const LineRules& rules, std::vector<TextLine>& lines);
Vec2 ExtentOf(const std::vector<TextLine>& lines, const LineRules& rules);
// Drops what lies outside of the room; the first line always stays.
void CutLines(const ShapedText& text, const LineRules& rules, Vec2 room, bool withEllipsis,
              std::vector<TextLine>& lines);
