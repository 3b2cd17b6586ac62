/*
 * Turns placed lines into textured quads and a list of pictures. Paint runs over all lines once
 * for the outlines, if there are any, and once for the letters. PaintLayer sets the layer, line
 * and baseline that the other methods read, so they work only from within it. Glyphs, strokes and
 * dots all end in Add, which picks the colour and notes the atlas page. Places are in units of the
 * box, and `pixels` turns them into screen pixels.
 */
#include "engine/text/TextPainter.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kDescent = 0.2f;          // how far letters reach below their line, in parts of the font size
constexpr float kStrikeHeight = 0.4f;     // of the capitals
constexpr float kLargestDrawing = 256;    // larger letters are stretched
constexpr float kSmallestScale = 0.01f;   // a window that opens may begin at nothing

// Letters that grow or shrink on the screen are drawn anew at these sizes only, and stretched a little in between.
uint16_t DrawnSize(float pixels) {
    // Steps widen with the size, which keeps the number of drawings small: 37.4 becomes 37, 70
    // becomes 72 and 150 becomes 152.
    float step = pixels <= 64 ? 1 : pixels <= 128 ? 4
                                                  : 8;
    return static_cast<uint16_t>(std::clamp(std::round(pixels / step) * step, 6.f, kLargestDrawing));
}

class Painter {
 public:
    // The scale has a lower bound because OnPixel and PaintStroke divide by it.
    Painter(const PlacedText& placed, const TextPaint& paint, GlyphAtlas& atlas, PaintedText& into)
        : placed(placed), text(placed.text), paint(paint), atlas(atlas), into(into), pixels(std::max(paint.pixelsPerUnit, kSmallestScale)) {}

    void Paint() {
        into.quads.clear();
        into.pictures.clear();
        into.pageBits = 0;
        // All outlines lie below all letters, or each letter would be nibbled by its neighbour's.
        if (paint.outline > 0) PaintLayer(Layer::Outline);
        PaintLayer(Layer::Letters);
    }

 private:
    enum class Layer { Outline, Letters };

    void PaintLayer(Layer wanted) {
        layer = wanted;
        for (const TextLine& each : placed.lines) {
            line = &each;
            // Snapped once for the line, so that all its letters and strokes share one level.
            baseline = OnPixel(each.baseline);
            // Counts characters from the start of the text, so lines beyond the count end before
            // they begin and paint nothing. A negative count shows none.
            uint32_t end = std::min(each.shownTo, static_cast<uint32_t>(std::max(0, paint.visibleCharacters)));
            for (uint32_t i = each.from; i < end; ++i) PaintCharacter(text.characters[i], placed.pens[i]);
            PaintStrokes(end);
            // If the shown part ends at 10, the dots appear once 11 characters are visible.
            bool isNextVisible = paint.visibleCharacters > static_cast<int>(each.shownTo);   // the dots stand for it
            if (each.hasEllipsis && isNextVisible) PaintEllipsis();
        }
    }

    void PaintCharacter(const ShapedText::Character& character, float pen) {
        const LetterStyle& style = text.StyleOf(character);
        float size = placed.rules.SizeOf(style);
        // Tags can bring a size down to zero or less, which leaves nothing to draw.
        if (size <= 0) return;
        // Pictures go out with the letters alone, or an outlined text would list each one twice.
        if (character.icon >= 0 && layer == Layer::Letters) PaintPicture(character, style, pen, size);
        for (uint32_t i = 0; i < character.glyphCount; ++i)
            PaintGlyph(text.glyphs[character.firstGlyph + i], style, pen, size);
    }

    void PaintGlyph(const ShapedText::Glyph& glyph, const LetterStyle& style, float pen, float size) {
        const FontFace* face = text.faces[glyph.face].face;
        bool isOutline = layer == Layer::Outline;
        // The face may be gone by now. Coloured glyphs get no outline.
        if (!face || (face->isColored && isOutline)) return;

        GlyphLook look;
        look.glyph = glyph.glyph;
        look.pixels = DrawnSize(size * pixels);
        if (!face->isColored) {
            // A face that is bold already is not made bolder.
            look.emboldened = style.bold && !face->isBold;
            look.slanted = style.italic;
            float grown = text.faces[glyph.face].grown + (isOutline ? paint.outline : 0);
            // From parts of the font size to quarters of a pixel: 0.05 at 40 pixels gives 8. Whole
            // numbers let nearly equal outlines share one drawing.
            look.grownQuarters = static_cast<uint16_t>(std::lround(grown * look.pixels * 4));
        }
        AtlasGlyph drawn = atlas.Find(*face, look);
        if (drawn.page < 0) return;
        Vec2 origin = Vec2{pen, baseline} + glyph.offset * size;
        // Scaled by the true size and not by the drawn one, so the rounding in DrawnSize does not
        // move or resize letters.
        Rect place = {origin.x + drawn.place.x * size, origin.y + drawn.place.y * size, drawn.place.width * size,
                      drawn.place.height * size};
        Add(drawn, place, style, face->isColored);
    }

    void Add(const AtlasGlyph& drawn, const Rect& place, const LetterStyle& style, bool keepsColors) {
        into.quads.push_back({place, drawn.uvLowerLeft, drawn.uvUpperRight, {}, drawn.page});
        TextQuad& quad = into.quads.back();
        // One bit for each page, so page numbers must stay below 64.
        into.pageBits |= uint64_t{1} << drawn.page;
        // Both fade the text together: a paint alpha of 0.5 with a tag's 128 gives about 0.25.
        float alpha = paint.color.a * static_cast<float>(style.alpha) / 255;
        Color color = paint.color;
        // The order decides: coloured glyphs stay untinted, an outline takes its own colour, and a
        // tag's colour wins over the gradient.
        if (keepsColors) color = {1, 1, 1};
        else if (layer == Layer::Outline) color = paint.outlineColor, alpha *= color.a;
        else if (style.hasColor) color = Color::From(style.color), alpha *= color.a;
        else if (paint.gradient) return AddGradient(quad, alpha);
        std::fill(std::begin(quad.colors), std::end(quad.colors), color.WithAlpha(alpha));
    }

    void AddGradient(TextQuad& quad, float alpha) const {
        const TextGradient& gradient = *paint.gradient;
        // The gradient spans the whole line and not the single letter. At size 40 with capitals of
        // 0.7 it begins 8 below the baseline and is 36 high.
        float bottom = baseline - kDescent * line->size, height = (kDescent + placed.capitalHeight) * line->size;
        auto at = [&](float x, float y) -> Color32 {
            float right = line->width > 0 ? (x - line->left) / line->width : 0, up = (y - bottom) / height;
            Color lower = Lerp(gradient.lowerLeft, gradient.lowerRight, right);
            Color upper = Lerp(gradient.upperLeft, gradient.upperRight, right);
            return Lerp(lower, upper, up) * paint.color.WithAlpha(alpha);
        };
        const Rect& place = quad.place;
        // The corners go from lower left over upper left and upper right to lower right.
        quad.colors[0] = at(place.x, place.y);
        quad.colors[1] = at(place.x, place.Top());
        quad.colors[2] = at(place.Right(), place.Top());
        quad.colors[3] = at(place.Right(), place.y);
    }

    // Lines under and through words reach over the blanks between them.
    void PaintStrokes(uint32_t end) {
        // One face sets the thickness for the whole text, so a line does not jump where another
        // font steps in.
        const FontFace* face = text.faces.empty() ? nullptr : text.faces.front().face.Get();
        if (!face) return;
        float middle = placed.capitalHeight * kStrikeHeight;
        for (uint32_t i = line->from; i < end;) {
            uint32_t span = text.characters[i].span, next = i;
            while (next < end && text.characters[next].span == span) ++next;
            const LetterStyle& style = text.spans[span].style;
            float size = placed.rules.SizeOf(style), left = placed.pens[i];
            // Ends at the last character's own advance, without letter spacing, so the stroke does
            // not stick out behind the word.
            float right = placed.pens[next - 1] + text.characters[next - 1].advance * size;
            float thickness = face->underlineThickness * size;
            if (style.underlined) PaintStroke(left, right, face->underlinePlace * size, thickness, style);
            if (style.struck) PaintStroke(left, right, middle * size, thickness, style);
            i = next;
        }
    }

    void PaintStroke(float left, float right, float middle, float thickness, const LetterStyle& style) {
        float grown = layer == Layer::Outline ? paint.outline * placed.rules.SizeOf(style) : 0;
        // At least one pixel and otherwise whole pixels, so with the snapped bottom both edges
        // fall where pixels begin.
        float height = std::max(1 / pixels, OnPixel(thickness + 2 * grown));
        float bottom = OnPixel(baseline + middle - height / 2);
        Add(atlas.Solid(), {left - grown, bottom, right - left + 2 * grown, height}, style, false);
    }

    // Level edges look crisp only where pixels begin.
    float OnPixel(float place) const { return std::round(place * pixels) / pixels; }

    void PaintEllipsis() {
        // A copy, because the dots take the span, and so the size and colour, of the last
        // character shown.
        ShapedText::Character dots = text.ellipsis;
        float pen = line->left;
        if (line->shownTo > line->from) {
            uint32_t last = line->shownTo - 1;
            dots.span = text.characters[last].span;
            // If nothing of the line is shown, the dots stay at its left edge.
            pen = placed.pens[last] + placed.AdvanceOf(last);
        }
        PaintCharacter(dots, pen);
    }

    void PaintPicture(const ShapedText::Character& character, const LetterStyle& style, float pen, float size) {
        const ShapedText::Icon& icon = text.icons[character.icon];
        Vec2 room = icon.size * size;
        float middle = baseline + placed.capitalHeight * size / 2;
        // Centred in its advance: at size 40 an advance of 1.2 and a picture 1 wide leave 4 units
        // on each side.
        float left = pen + (character.advance * size - room.x) / 2;
        // Pictures fade with the text but keep their own colours.
        float alpha = paint.color.a * static_cast<float>(style.alpha) / 255;
        into.pictures.push_back({icon.name, {left, middle - room.y / 2, room.x, room.y}, Color{1, 1, 1, alpha}});
    }

    const PlacedText& placed;
    const ShapedText& text;
    const TextPaint& paint;
    GlyphAtlas& atlas;
    PaintedText& into;
    const float pixels;   // of the screen for a unit of the box
    Layer layer = Layer::Letters;
    const TextLine* line = nullptr;
    float baseline = 0;
};

}   // namespace

// The painter holds references only and lives for this one call; the result stays in `into`.
void PaintText(const PlacedText& placed, const TextPaint& paint, GlyphAtlas& atlas, PaintedText& into) {
    Painter(placed, paint, atlas, into).Paint();
}
