/*
 * Breaks shaped characters into lines at a given size, measures the lines and cuts them to a room.
 * BreakLines walks the characters once, going back to the last allowed break when one does not
 * fit, and Measure then fills in each line. ExtentOf sums up the result, and CutLines drops lines
 * from the end and shortens those that are too wide. Both need at least one line, which BreakLines
 * provides.
 */
#include "engine/text/TextLines.h"

#include <algorithm>

namespace {

constexpr float kTolerance = 0.01f;   // a box made to measure holds its text

TextLine Measure(const ShapedText& text, const LineRules& rules, uint32_t from, uint32_t to) {
    TextLine line;
    line.from = from, line.to = line.shownTo = to;
    while (line.shownTo > from && text.characters[line.shownTo - 1].isBlank) --line.shownTo;
    // Blanks at the end count for size and height but not for width, so a line with just a line
    // end is as high as its style asks.
    for (uint32_t i = from; i < line.to; ++i) {
        const ShapedText::Character& character = text.characters[i];
        float size = rules.SizeOf(text.StyleOf(character));
        line.size = std::max(line.size, size);
        if (character.icon >= 0) line.height = std::max(line.height, text.icons[character.icon].size.y * size);
        if (i < line.shownTo) line.width += character.advance * size + rules.letterSpacing;
    }
    // Spacing stands between letters: three of them have two gaps.
    if (line.shownTo > from) line.width -= rules.letterSpacing;
    if (line.size == 0) line.size = rules.size;
    line.height = std::max(line.height, line.size * rules.lineHeight);
    return line;
}

void Shorten(const ShapedText& text, const LineRules& rules, float room, bool withEllipsis, TextLine& line) {
    float dots = withEllipsis ? text.ellipsis.advance * rules.size : 0, pen = 0;
    uint32_t end = line.from, shown = line.from;
    line.width = 0;
    for (; end < line.shownTo; ++end) {
        const ShapedText::Character& character = text.characters[end];
        pen += rules.AdvanceOf(text, character);
        // Room for the dots is kept at each step. With letters 10 wide, dots of 8 and a room of
        // 35, two letters stay, for 30 + 8 is too much.
        if (pen + dots > room + kTolerance) break;
        // A blank moves the pen but does not become the last thing shown, so the dots follow a
        // word directly.
        if (!character.isBlank) shown = end + 1, line.width = pen;
    }
    line.shownTo = shown;
    line.hasEllipsis = withEllipsis;
    line.width += dots;
}

}   // namespace

bool BreakLines(const ShapedText& text, const LineRules& rules, std::vector<TextLine>& lines) {
    lines.clear();
    auto count = static_cast<uint32_t>(text.characters.size());
    uint32_t from = 0, mayEnd = 0;
    float pen = 0;
    bool keepsWords = true;
    auto end = [&](uint32_t to) {
        lines.push_back(Measure(text, rules, from, to));
        from = mayEnd = to;
        pen = 0;
    };
    for (uint32_t i = 0; i < count; ++i) {
        const ShapedText::Character& character = text.characters[i];
        float advance = rules.AdvanceOf(text, character);
        // Blanks hang over the edge and start no new line.
        bool fits = character.isBlank || pen + advance - rules.letterSpacing <= rules.width + kTolerance;
        // The first character of a line stays however wide it is, or the loop would not move on.
        if (!fits && i > from) {
            keepsWords = keepsWords && mayEnd > from;
            // With "ab cd", 10 for each character and a width of 35, c would reach 40, so the line
            // ends behind the blank and c begins the next.
            end(mayEnd > from ? mayEnd : i);
            i = from - 1;   // the rest of the word begins the next line
            continue;
        }
        pen += advance;
        if (character.mayBreakAfter) mayEnd = i + 1;
        if (character.endsLine) end(i + 1);
    }
    // Adds the rest even if it is empty, which gives an empty text one line and a final line end
    // an empty line after it.
    end(count);
    return keepsWords;
}

Vec2 ExtentOf(const std::vector<TextLine>& lines, const LineRules& rules) {
    Vec2 size = {0, rules.lineSpacing * static_cast<float>(lines.size() - 1)};
    for (const TextLine& line : lines) size = {std::max(size.x, line.width), size.y + line.height};
    return size;
}

void CutLines(const ShapedText& text, const LineRules& rules, Vec2 room, bool withEllipsis,
              std::vector<TextLine>& lines) {
    float height = lines.front().height;
    size_t kept = 1;
    while (kept < lines.size() && height + rules.lineSpacing + lines[kept].height <= room.y + kTolerance)
        height += rules.lineSpacing + lines[kept++].height;
    bool isCut = kept < lines.size();
    lines.resize(kept);
    for (TextLine& line : lines) {
        // Dots on a line that fits in width mean that lines below it were dropped.
        bool goesOn = isCut && withEllipsis && &line == &lines.back();
        if (goesOn || line.width > room.x + kTolerance) Shorten(text, rules, room.x, withEllipsis, line);
    }
}
