/*
 * Chooses the face that draws a character, from a chain of links that each hold a regular and a
 * bold face for some languages. Add keeps the chain in order of preference, and Pick walks it and
 * ranks what it finds; the line and capital heights come from the same chain. Every Add raises
 * `changes`, by which others can tell that earlier choices are out of date.
 */
#include "engine/text/FontFamily.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(FontFace) {
    type.Base<Asset>();
}

DESCRIBE(FontLink) {
    type.Fields<&FontLink::regular, &FontLink::bold, &FontLink::languages, &FontLink::grown>();
}

DESCRIBE(FontFamily) {
    type.Base<Asset>();
    type.Field<&FontFamily::chain>();
}

namespace {

constexpr char32_t kColoredPlease = 0xFE0F;

// A missing weight is replaced by the other, so the answer is null only when both are missing.
FontFace* FaceOf(const FontLink& link, bool bold) {
    FontFace *regular = link.regular, *heavy = link.bold;
    return (bold && heavy) || !regular ? heavy : regular;
}

bool IsFor(const FontLink& link, std::string_view language) {
    return std::find(link.languages.begin(), link.languages.end(), language) != link.languages.end();
}

// Marks that Latin fonts draw narrow and low, and Chinese and Japanese ones as wide as any letter.
bool IsSharedMark(char32_t letter) {
    return letter == U'“' || letter == U'”' || letter == U'…' || letter == U'—' || letter == U'·';
}

}   // namespace

// Inserting before the first link with the same languages puts the newest ahead, and a new list
// goes to the end. Lists must match in order too. Bold letters that join an existing link take on
// its `grown`.
void FontFamily::Add(FontLink link) {
    auto same = std::find_if(chain.begin(), chain.end(),
                             [&](const FontLink& other) { return !other.languages.empty() && other.languages == link.languages; });
    if (same != chain.end() && same->regular && !same->bold && !link.regular) same->bold = link.bold;
    else chain.insert(same, std::move(link));
    ++changes;
}

bool FontFamily::Has(const FontFace& face) const {
    return std::any_of(chain.begin(), chain.end(), [&](const FontLink& link) { return link.regular == &face || link.bold == &face; });
}

bool FontFamily::IsEmpty() const {
    return std::none_of(chain.begin(), chain.end(), [](const FontLink& link) { return FaceOf(link, false); });
}

// `character` must not be empty: its first letter decides whether a face has it, the rest can ask
// for colour.
FontChoice FontFamily::Pick(std::u32string_view character, std::string_view language, bool bold) const {
    char32_t letter = character.front();
    bool wantsColor = character.find(kColoredPlease) != character.npos;
    enum Rank { None, OtherLanguage, Fits, FitsBest } best = None;
    FontChoice picked;
    for (const FontLink& link : chain) {
        FontFace* face = FaceOf(link, bold);
        if (!face || !face->Has(letter)) continue;
        bool isOwn = IsFor(link, language);
        Rank rank = isOwn || link.languages.empty() ? Fits : OtherLanguage;
        if ((wantsColor && face->isColored) || (isOwn && IsSharedMark(letter))) rank = FitsBest;
        // Strictly greater, so the earlier link wins among equals. For “ in a Japanese text a
        // Latin face without languages only Fits, and the search goes on to the Japanese link,
        // which FitsBest; for a plain "a" it would have ended at the Latin one.
        if (rank > best) picked = {face, link.grown}, best = rank;
        if (best == FitsBest || (best == Fits && !wantsColor && !IsSharedMark(letter))) break;
    }
    if (picked.face || chain.empty()) return picked;
    return {FaceOf(chain.front(), bold), chain.front().grown};   // its sign for a letter that nobody has
}

float FontFamily::LineHeight(std::string_view language) const {
    float height = 0;
    for (const FontLink& link : chain) {
        FontFace* face = FaceOf(link, false);
        // The first face sets the height and the language's own can only raise it: 1.2 and then
        // 1.3 give 1.3. Without any face it stays 0.
        if (face && (height == 0 || IsFor(link, language))) height = std::max(height, face->lineHeight);
    }
    return height;
}

float FontFamily::CapitalHeight() const {
    for (const FontLink& link : chain)
        if (FontFace* face = FaceOf(link, false)) return face->capitalHeight;
    return 0.7f;
}
