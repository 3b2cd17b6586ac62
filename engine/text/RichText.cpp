/*
 * Turns a source with tags into plain letters, a list of icons and spans that say from which
 * letter on a style holds. Read cuts the source at each "<", ReadTag takes the tag apart, and
 * Reader either follows it or leaves it to be written as text. The tags still open are kept in
 * order, because closing one builds the style anew from the rest. Named styles come from
 * Typography and are themselves strings of tags.
 */
#include "engine/text/RichText.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/text/Characters.h"
#include "engine/text/Typography.h"

namespace {

// Counts both brackets. It also bounds the search after a lone "<" in a long text.
constexpr size_t kLongestTag = 128;
constexpr int kDeepestStyle = 8;   // a style may name styles, but not itself without end

struct Tag {
    std::string name, value;
    bool isClosing = false;
};

// Changes ASCII letters alone. ReadTag uses it for names but not for values, so <COLOR=red> is
// known and <color=Red> is not.
char Lower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; }

// Spaces go first, then one pair of equal quotes; spaces inside the quotes stay.
std::string_view Trimmed(std::string_view text) {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
    if (text.size() >= 2 && text.front() == text.back() && (text.front() == '"' || text.front() == '\''))
        text = text.substr(1, text.size() - 2);
    return text;
}

// Reads "<name=value>", "<name key=value>" or "</name>" at the start of `text`; `length` is that of the whole tag.
std::optional<Tag> ReadTag(std::string_view text, size_t& length) {
    if (!text.starts_with('<')) return {};
    // A second "<" before any ">" means that the first was plain text: in "a < b <b>" the tag
    // begins at the later one.
    size_t end = text.substr(0, kLongestTag).find_first_of("<>", 1);
    if (end == text.npos || text[end] != '>') return {};
    length = end + 1;
    std::string_view inside = text.substr(1, end - 1);
    Tag tag;
    if (inside.starts_with('/')) tag.isClosing = true, inside.remove_prefix(1);
    // The name ends at a space or "=", and the value starts after the first "=", so <sprite=coin>
    // and <sprite name=coin> read alike; the key between them is ignored.
    size_t nameLength = std::min(inside.find_first_of(" ="), inside.size());
    std::transform(inside.begin(), inside.begin() + nameLength, std::back_inserter(tag.name), Lower);
    size_t equals = inside.find('=');
    if (equals != inside.npos) tag.value = Trimmed(inside.substr(equals + 1));
    return tag;
}

std::optional<uint32_t> ReadHex(std::string_view text) {
    uint32_t number = 0;
    auto read = std::from_chars(text.data(), text.data() + text.size(), number, 16);
    // The number has to reach the end of the text, otherwise "12G4" would pass as 12.
    if (text.empty() || read.ec != std::errc() || read.ptr != text.data() + text.size()) return {};
    return number;
}

std::optional<Color32> ReadColor(std::string_view text) {
    constexpr struct {
        std::string_view name;
        Color32 color;
    } kNames[] = {
        {"white", {255, 255, 255}},
        {"black", {0, 0, 0}},
        {"red", {255, 0, 0}},
        {"green", {0, 128, 0}},
        {"blue", {0, 0, 255}},
        {"yellow", {255, 235, 4}},
        {"orange", {255, 128, 0}},
        {"purple", {160, 32, 240}},
    };
    for (const auto& known : kNames)
        if (known.name == text) return known.color;
    if (!text.starts_with('#')) return {};
    text.remove_prefix(1);
    std::string full;
    // Short forms double their digits: "#f80" becomes ff8800, and with full alpha ff8800FF, which
    // is 255, 136, 0, 255. Other lengths than 3, 4, 6 and 8 are refused.
    if (text.size() == 3 || text.size() == 4)
        for (char digit : text) full += {digit, digit};
    else
        full = text;
    if (full.size() == 6) full += "FF";
    auto number = full.size() == 8 ? ReadHex(full) : std::nullopt;
    if (!number) return {};
    auto byte = [&](int shift) { return static_cast<uint8_t>(*number >> shift); };
    return Color32{byte(24), byte(16), byte(8), byte(0)};
}

// "150%" sets the factor to 1.5 and drops the extra, "36" sets the factor to 0 and the extra to
// 36, and "+4" adds to the extra, so that two of them nested make 8. A refused value leaves the
// style untouched.
bool SetSize(std::string_view text, LetterStyle& style) {
    bool isPercent = text.ends_with('%'), grows = text.starts_with('+'), shrinks = text.starts_with('-');
    if (isPercent) text.remove_suffix(1);
    if (grows || shrinks) text.remove_prefix(1);
    int number = 0;
    auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    bool isWhole = read.ec == std::errc() && read.ptr == text.data() + text.size();
    // The test for negative numbers catches a second sign, as in "--5" or "+-5".
    if (!isWhole || number < 0 || number > 1000 || (isPercent && (grows || shrinks))) return false;
    float size = static_cast<float>(number);
    if (isPercent) style.sizeFactor = size / 100, style.sizeExtra = 0;
    else if (grows) style.sizeExtra += size;
    else if (shrinks) style.sizeExtra -= size;
    else style.sizeFactor = 0, style.sizeExtra = size;
    return true;
}

bool SetColor(std::string_view text, LetterStyle& style) {
    auto color = ReadColor(text);
    if (color) style.color = *color, style.hasColor = true;
    return color.has_value();
}

bool SetAlpha(std::string_view text, LetterStyle& style) {
    // Exactly "#" and two digits: "#80" gives 128.
    auto alpha = text.size() == 3 && text.front() == '#' ? ReadHex(text.substr(1)) : std::nullopt;
    if (alpha) style.alpha = static_cast<uint8_t>(*alpha);
    return alpha.has_value();
}

bool SetAlign(std::string_view text, LetterStyle& style) {
    if (text == "left") style.align = TextAlign::Left;
    else if (text == "center") style.align = TextAlign::Center;
    else if (text == "right") style.align = TextAlign::Right;
    else return false;
    // An assignment on purpose: it notes that an alignment was chosen, and its value is the answer
    // true.
    return style.hasAlign = true;
}

// The tags that change how letters look. Each answers whether it understood its value.
constexpr struct {
    std::string_view name;
    bool (*apply)(std::string_view value, LetterStyle& style);
} kStyleTags[] = {
    {"b", [](std::string_view, LetterStyle& style) { return style.bold = true; }},
    {"i", [](std::string_view, LetterStyle& style) { return style.italic = true; }},
    {"u", [](std::string_view, LetterStyle& style) { return style.underlined = true; }},
    {"s", [](std::string_view, LetterStyle& style) { return style.struck = true; }},
    {"nobr", [](std::string_view, LetterStyle& style) { return style.keepsTogether = true; }},
    {"color", SetColor},
    {"alpha", SetAlpha},
    {"size", SetSize},
    {"align", SetAlign},
};

// A style's text is read tag by tag. What isn't understood there is stepped over one character at
// a time, and the answer is still true, since the style itself was found. At depth 8 no further
// style is looked up, which ends a circle of styles.
bool Apply(const Tag& tag, LetterStyle& style, const Typography& typography, int depth = 0) {
    for (const auto& known : kStyleTags)
        if (known.name == tag.name) return known.apply(tag.value, style);
    const std::string* named = tag.name == "style" && depth < kDeepestStyle ? typography.FindStyle(tag.value) : nullptr;
    if (!named) return false;
    size_t length = 0;
    for (std::string_view rest = *named; !rest.empty(); rest.remove_prefix(length)) {
        auto part = ReadTag(rest, length);
        if (!part || !Apply(*part, style, typography, depth + 1)) length = 1;
    }
    return true;
}

// Reads the same table as Apply, so a tag added there can be closed without further work.
bool IsStyleTag(std::string_view name) {
    return name == "style" ||
           std::any_of(std::begin(kStyleTags), std::end(kStyleTags), [&](auto& known) { return known.name == name; });
}

// Builds the letters and spans while the source is read.
class Reader {
 public:
    Reader(RichText& text, const LetterStyle& start, const Typography* typography)
        : text(text), start(start), style(start), typography(typography) {
        text.letters.clear();
        text.icons.clear();
        // There is a span from the start, so Put can look at the last one without a check.
        text.spans.assign(1, {0, start});
    }

    void Write(std::string_view part) {
        for (char32_t letter : ToLetters(part)) {
            if (letter == '\t') letter = ' ';
            // Drops the other control characters, so "\r\n" leaves one line break. An icon's
            // letter in the source is dropped too: the letters kIcon and the entries of `icons`
            // must match one to one, in order.
            if ((letter >= ' ' || letter == '\n') && letter != RichText::kIcon) Put(letter);
        }
    }

    // False for what is to be read as text.
    bool Follow(const Tag& tag) {
        if (tag.isClosing) return Close(tag);
        if (tag.name == "br") return Put('\n'), true;
        if (tag.name == "sprite" && !tag.value.empty()) {
            text.icons.push_back(tag.value);
            return Put(RichText::kIcon), true;
        }
        if (!Apply(tag, style, *typography)) return false;
        // Kept only when understood; a tag with a bad value shows up as text instead.
        open.push_back(tag);
        return true;
    }

 private:
    void Put(char32_t letter) {
        // A span begins with a letter, not with a tag, so tags with nothing between them leave no
        // empty spans. In "a<b>b" the second span starts at 1.
        if (text.spans.back().style != style) {
            auto from = static_cast<uint32_t>(text.letters.size());
            // Comes up before the first letter, when the span at 0 is still empty and can simply
            // take the new style.
            if (text.spans.back().from == from) text.spans.back().style = style;
            else text.spans.push_back({from, style});
        }
        text.letters += letter;
    }

    // Tags may close in any order; one that was never opened is passed over.
    bool Close(const Tag& tag) {
        if (!IsStyleTag(tag.name)) return false;
        auto last = std::find_if(open.rbegin(), open.rend(), [&](const Tag& each) { return each.name == tag.name; });
        if (last == open.rend()) return true;
        // Stepping on once before base() gives the forward iterator to the very tag that was
        // found.
        open.erase(std::next(last).base());
        // A style can't be undone piece by piece, as a colour has overwritten the one before it.
        // After <color=red><size=+4></color> the start style gets the size alone.
        style = start;
        for (const Tag& each : open) Apply(each, style, *typography);
        return true;
    }

    RichText& text;
    const LetterStyle start;
    LetterStyle style;
    const Typography* typography;
    std::vector<Tag> open;
};

}   // namespace

void RichText::Read(std::string_view source, const LetterStyle& start, const Typography& typography) {
    Reader reader(*this, start, &typography);
    size_t written = 0;
    for (size_t at = source.find('<'); at != source.npos; at = source.find('<', at)) {
        // The text before a tag has to be written first, while the old style still holds.
        reader.Write(source.substr(written, at - written));
        written = at;
        size_t length = 0;
        auto tag = ReadTag(source.substr(at), length);
        // An understood tag is skipped whole. Otherwise its "<" stays in the part yet to be
        // written, and the search goes on behind it: "1<2" writes "1" and at the end "<2".
        if (tag && reader.Follow(*tag)) written = at += length;
        else ++at;
    }
    reader.Write(source.substr(written));
}

void RichText::TakeAsItIs(std::string_view source, const LetterStyle& start) {
    // No Typography is needed, because Write never looks at tags.
    Reader(*this, start, nullptr).Write(source);
}
