#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"

// A letter's drawing in its place beside the others. Lengths are parts of the font size.
struct ShapedGlyph {
    uint32_t glyph = 0;
    uint32_t letter = 0;    // the index of the letter that it stands for
    float advance = 0;
    Vec2 offset;
};

// How a drawing is wanted. The last two are for families without such a face.
struct GlyphLook {
    uint32_t glyph = 0;
    uint16_t pixels = 0;          // font size
    uint16_t grownQuarters = 0; // grown on all sides by so many quarters of a pixel
    bool emboldened = false;
    bool slanted = false;
    bool operator==(const GlyphLook&) const = default;
};

// A drawn letter: one byte of coverage a pixel, or four for a coloured one (red, green, blue, alpha; premultiplied).
struct GlyphPicture {
    int width = 0, height = 0;
    Rect place;                   // from the letter's origin, in parts of the font size
    std::vector<uint8_t> pixels;  // from the top row down
};

// One font file: it knows its letters, sets them beside each other and draws them.
class FontFace : public Asset {
 public:
    // A file may hold several fonts. None when the bytes are no font.
    static std::unique_ptr<FontFace> FromMemory(std::string bytes, int indexInFile = 0);
    ~FontFace() override;

    bool Has(char32_t letter) const;
    void Shape(std::u32string_view text, size_t from, size_t to, std::string_view language,
               std::vector<ShapedGlyph>& into) const;
    bool Draw(const GlyphLook& look, GlyphPicture& into) const;   // false for blanks

    const uint32_t number;        // no two faces of a run share it
    bool isBold = false;
    bool isColored = false;
    float capitalHeight = 0.7f;   // these are parts of the font size
    float lineHeight = 1.2f;
    float underlinePlace = -0.1f;
    float underlineThickness = 0.05f;

 private:
    struct Inner;
    explicit FontFace(std::unique_ptr<Inner> inner);
    bool DrawColored(const GlyphLook& look, GlyphPicture& into) const;
    std::unique_ptr<Inner> inner;
};
