#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/text/FontFamily.h"
#include "engine/text/RichText.h"

// A text whose letters are chosen and stand beside each other, before any size is known: lengths are parts of the font
// size, so that lines can be tried at many sizes for little.
struct ShapedText {
    struct Glyph {
        uint32_t glyph;
        uint32_t face;            // index into `faces`
        Vec2 offset;              // from the start of its character
    };
    struct Character {
        uint32_t span = 0;
        uint32_t firstGlyph = 0, glyphCount = 0;
        float advance = 0;
        int icon = -1;       // index into `icons`
        bool isBlank = false, endsLine = false, mayBreakAfter = false;
    };
    struct Face {
        Ref<FontFace> face;
        float grown;
    };
    struct Icon {
        std::string name;
        Vec2 size;
    };

    std::vector<RichText::Span> spans;
    std::vector<Character> characters;
    std::vector<Glyph> glyphs;
    std::vector<Icon> icons;
    std::vector<Face> faces;
    Character ellipsis;      // for texts that are cut short

    void Shape(const RichText& text, const FontFamily* family, const Typography& typography);
    bool HasLostFace() const;   // its bundle is gone
    const LetterStyle& StyleOf(const Character& character) const { return spans[character.span].style; }

 private:
    void FindCharacters(const RichText& text, const Typography& typography);
    void FindBreaks(const RichText& text, const std::string& language);
    void ShapeRuns(const std::u32string& letters, const FontFamily* family, const std::string& language);
    void ShapeRun(const std::u32string& letters, size_t from, size_t to, FontChoice font, const std::string& language);
    void ShapeEllipsis(const FontFamily* family, const std::string& language);
    uint32_t NumberOf(FontChoice font);

    std::vector<uint32_t> characterOf;   // for each letter
    std::vector<ShapedGlyph> shaped;
    std::u32string breakable;
    std::string breaks;
};
