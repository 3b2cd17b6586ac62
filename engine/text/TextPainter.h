#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/text/GlyphAtlas.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextLines.h"
#include "engine/text/TextSettings.h"

// A piece of a text as it is drawn: a part of an atlas page, tinted at its corners.
struct TextQuad {
    Rect place;
    Vec2 uvLowerLeft, uvUpperRight;
    Color32 colors[4];   // lower left, upper left, upper right, lower right
    int page;
};

// A picture between the letters, for whoever has the pictures to draw.
struct TextPicture {
    std::string_view name;   // until the text changes
    Rect place;
    Color32 color;           // white, as visible as the text
};

// Letters whose places in the box are decided.
struct PlacedText {
    ShapedText text;
    LineRules rules;
    std::vector<TextLine> lines;
    std::vector<float> pens;        // where each character begins
    float capitalHeight = 0.7f;     // in parts of the font size

    float AdvanceOf(uint32_t character) const { return rules.AdvanceOf(text, text.characters[character]); }
    float EndOf(const TextLine& line) const {   // blanks at its end included
        return line.to > line.from ? pens[line.to - 1] + AdvanceOf(line.to - 1) : line.left;
    }
};

struct PaintedText {
    std::vector<TextQuad> quads;    // in the order in which they are drawn
    std::vector<TextPicture> pictures;
    uint64_t pageBits = 0;
};

void PaintText(const PlacedText& placed, const TextPaint& paint, GlyphAtlas& atlas, PaintedText& into);
