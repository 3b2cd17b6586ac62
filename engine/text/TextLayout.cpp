/*
 * Keeps a text laid out in stages, shaped, placed and painted, and does just the steps that are
 * missing. Set compares the new settings with the old and lowers `done` to the last stage that
 * still holds. The questions then call Reach for the stage they need, which first falls back to
 * nothing if fonts or typography have changed. Place picks a size, breaks, balances and cuts the
 * lines and gives each character its pen; SizeFor measures beside it in `tried` without touching
 * the placed lines.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <limits>

#include "engine/text/Typography.h"

namespace {

constexpr float kSizeStep = 0.25f;   // a text that sizes itself comes as close to its box

// Naming the Part makes two whole settings compare by that part alone, which is how Set finds out
// how much work can stay.
template <class Part>
bool Differ(const Part& a, const Part& b) {
    return !(a == b);
}

// Lines in the middle are about as long as each other, so that no word stands alone in the last one.
void Balance(const ShapedText& text, LineRules rules, std::vector<TextLine>& lines, std::vector<TextLine>& tried) {
    // Halves the span of widths, keeping the narrowest that needs no more lines and splits no
    // word. The rules are a copy, so the caller's width stays as it was. At size 40 the search
    // ends within 8 units.
    constexpr float kNear = 0.2f;   // letters
    const size_t count = lines.size();
    float narrow = 0, wide = ExtentOf(lines, rules).x;
    while (wide - narrow > kNear * rules.size) {
        rules.width = (narrow + wide) / 2;
        const bool fits = BreakLines(text, rules, tried) && tried.size() <= count;
        (fits ? wide : narrow) = rules.width;
        // `lines` holds the last layout that fitted, whatever the later tries bring.
        if (fits) lines.swap(tried);
    }
}

}   // namespace

bool TextLayout::Set(std::string_view text, const TextSettings& wanted) {
    Stage kept;
    // Asked from the costliest change to the cheapest, as a change of writing undoes placing and
    // painting as well.
    if (text != source || Differ<TextWriting>(wanted, settings)) kept = Stage::Nothing;
    else if (Differ<TextPlacing>(wanted, settings)) kept = Stage::Shaped;
    else if (Differ<TextPaint>(wanted, settings)) kept = Stage::Placed;
    else return IsOutdated();
    source = text;
    settings = wanted;
    // The smaller of the two, since work that was not done before does not become done by a small
    // change.
    done = std::min(done, kept);
    if (kept == Stage::Placed) return false;
    askedWidth = -1;
    return true;
}

// Compares the change counts noted in Shape with those of now. They start at -1.
bool TextLayout::IsOutdated() const {
    if (typographyChanges != typography.Changes()) return true;
    if (settings.font && familyChanges != settings.font->Changes()) return true;
    return placed.text.HasLostFace();
}

void TextLayout::Reach(Stage wanted) {
    // Comes first, so that the steps below are repeated for a font that changed without a call to
    // Set.
    if (IsOutdated()) done = Stage::Nothing;
    if (done < Stage::Shaped && wanted >= Stage::Shaped) Shape();
    if (done < Stage::Placed && wanted >= Stage::Placed) Place();
    if (wanted < Stage::Painted) return;
    // A cleared atlas makes the stored quads point to places that no longer hold their glyphs, so
    // they are painted again even if the text is the same.
    if (done < Stage::Painted || atlasCleared != typography.atlas.Cleared()) {
        PaintText(placed, settings, typography.atlas, painted);
        atlasCleared = typography.atlas.Cleared();
        done = Stage::Painted;
        ++paintings;
    }
    // Told on each request for the painted stage, also when nothing was repainted, so the atlas
    // hears which pages are still in use.
    typography.atlas.Use(painted.pageBits);
}

void TextLayout::Shape() {
    if (settings.readsTags) rich.Read(source, settings.style, typography);
    else rich.TakeAsItIs(source, settings.style);
    placed.text.Shape(rich, settings.font, typography);
    typographyChanges = typography.Changes();
    familyChanges = settings.font ? settings.font->Changes() : -1;
    // Reach can come here without Set, so the remembered answer of SizeFor has to go here too.
    askedWidth = -1;
    done = Stage::Shaped;
}

Vec2 TextLayout::Room() const {
    return {std::max(0.f, settings.box.width - settings.marginLeft - settings.marginRight),
            std::max(0.f, settings.box.height - settings.marginTop - settings.marginBottom)};
}

LineRules TextLayout::RulesFor(float fontSize, float width) const {
    LineRules rules;
    rules.size = fontSize;
    // With a largest size of 40 and a chosen size of 20 this is 0.5, and a sizeExtra of 4 adds 2.
    // The lower bound of 1 keeps the division from zero.
    if (settings.autoSize) rules.extraScale = fontSize / std::max(settings.largest, 1.f);
    // Without wrapping the width stays infinite, and lines end at line ends alone.
    if (settings.wraps) rules.width = width;
    rules.letterSpacing = settings.letterSpacing * fontSize;
    rules.lineSpacing = settings.lineSpacing * fontSize;
    if (settings.font) rules.lineHeight = settings.font->LineHeight(typography.Language());
    return rules;
}

float TextLayout::LargestFit(Vec2 room) {
    auto fits = [&](float size) {
        LineRules rules = RulesFor(size, room.x);
        if (!BreakLines(placed.text, rules, tried)) return false;
        Vec2 extent = ExtentOf(tried, rules);
        return extent.x <= room.x && extent.y <= room.y;
    };
    // The smallest size is not tried: it is the answer when nothing larger fits, even if the text
    // overflows there.
    float low = settings.smallest, high = settings.largest;
    if (fits(high)) return high;
    // `high` is known not to fit. From 10 to 40 it takes seven halvings until the two are 0.23
    // apart.
    while (high - low > kSizeStep) {
        float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    return low;
}

void TextLayout::Place() {
    Vec2 room = Room();
    const ShapedText& text = placed.text;
    LineRules& rules = placed.rules;
    std::vector<TextLine>& lines = placed.lines;
    rules = RulesFor(settings.autoSize ? LargestFit(room) : settings.size, room.x);
    const bool keepsWords = BreakLines(text, rules, lines);
    // A layout that already had to split a word is left alone, because Balance accepts no width
    // that splits one.
    if (keepsWords && lines.size() > 1 && settings.wraps && settings.align == TextAlign::Center) Balance(text, rules, lines, tried);
    if (settings.overflow != TextOverflow::Overflow)
        CutLines(text, rules, room, settings.overflow == TextOverflow::Ellipsis, lines);

    placed.capitalHeight = settings.font ? settings.font->CapitalHeight() : 0.7f;
    // Lines that were cut away get no pens below, so read these within a line's `from` and `to`
    // only.
    placed.pens.resize(text.characters.size());
    // Indexed by the alignments' numbers, so the order of those enums matters.
    constexpr float kShare[] = {0, 0.5f, 1};   // of the free room that lies before the text
    // Negative when the text is too high: with 20 units too many, a share of 0.5 lets 10 stand out
    // above and 10 below.
    float free = room.y - ExtentOf(lines, rules).y;
    float top = settings.box.Top() - settings.marginTop - free * kShare[static_cast<int>(settings.vertical)];
    for (TextLine& line : lines) {
        TextAlign align = settings.align;
        if (line.from < line.to && text.StyleOf(text.characters[line.from]).hasAlign)
            align = text.StyleOf(text.characters[line.from]).align;
        line.left = settings.box.x + settings.marginLeft + (room.x - line.width) * kShare[static_cast<int>(align)];
        // Capitals and digits stand in the middle of their line: a number sits right on its button.
        line.top = top;
        // For a height of 48, size 40 and capitals of 0.7, the baseline lies 38 below the top,
        // which leaves 10 above and 10 below the capitals.
        line.baseline = top - (line.height + placed.capitalHeight * line.size) / 2;
        float pen = line.left;
        for (uint32_t i = line.from; i < line.to; pen += placed.AdvanceOf(i++)) placed.pens[i] = pen;
        top -= line.height + rules.lineSpacing;
    }
    done = Stage::Placed;
}

Vec2 TextLayout::SizeFor(float width) {
    Reach(Stage::Shaped);
    if (width == askedWidth) return answeredSize;
    Vec2 margins = {settings.marginLeft + settings.marginRight, settings.marginTop + settings.marginBottom};
    // A text that sizes itself is measured at its largest size, as its box is not settled yet.
    LineRules rules = RulesFor(settings.autoSize ? settings.largest : settings.size, width - margins.x);
    BreakLines(placed.text, rules, tried);
    askedWidth = width;
    return answeredSize = ExtentOf(tried, rules) + margins;
}

float TextLayout::FontSize() {
    Reach(Stage::Placed);
    return placed.rules.size;
}

int TextLayout::CharacterCount() {
    Reach(Stage::Shaped);
    return static_cast<int>(placed.text.characters.size());
}

int TextLayout::LineCount() {
    Reach(Stage::Placed);
    return static_cast<int>(placed.lines.size());
}

Rect TextLayout::Bounds() {
    Reach(Stage::Placed);
    float left = std::numeric_limits<float>::max(), right = -left;
    for (const TextLine& line : placed.lines) {
        left = std::min(left, line.left);
        right = std::max(right, line.left + line.width);
    }
    // There is a first line even for an empty text: BreakLines adds one at the end and CutLines
    // keeps it.
    const TextLine &first = placed.lines.front(), &last = placed.lines.back();
    float top = first.top, bottom = last.top - last.height;
    return {left, bottom, right - left, top - bottom};
}

Rect TextLayout::CaretBefore(int character) {
    Reach(Stage::Placed);
    const TextLine* line = &placed.lines.front();
    auto index = static_cast<uint32_t>(std::max(0, character));
    for (const TextLine& each : placed.lines)
        if (each.from <= index) line = &each;
    // An index past the end lands behind the last line's text.
    float left = index < line->to ? placed.pens[index] : placed.EndOf(*line);
    return {left, line->top - line->height, 0, line->height};
}

int TextLayout::CaretAt(Vec2 point) {
    Reach(Stage::Placed);
    const TextLine* line = &placed.lines.front();
    // The last line whose top lies above the point wins. A point above all lines stays with the
    // first, one below all goes to the last.
    for (const TextLine& each : placed.lines)
        if (point.y < each.top) line = &each;
    uint32_t index = line->from, end = line->to;
    if (line != &placed.lines.back() && end > index) --end;   // behind it the caret would stand in the next line
    while (index < end && point.x >= placed.pens[index] + placed.AdvanceOf(index) / 2) ++index;
    // A tap counts for the nearer side of a character: from 100 to 120, a tap at 109 gives the
    // place before it and one at 110 the place behind it.
    return static_cast<int>(index);
}

const std::vector<TextQuad>& TextLayout::Quads() {
    Reach(Stage::Painted);
    return painted.quads;
}

const std::vector<TextPicture>& TextLayout::Pictures() {
    Reach(Stage::Painted);
    return painted.pictures;
}
