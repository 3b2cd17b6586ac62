/*
 * Takes a text apart into characters with glyphs, advances and places where a line may end, all in
 * parts of the font size. Shape leads through it: FindCharacters comes first, because the later
 * steps go from a letter to its character through characterOf. FindBreaks then marks where lines
 * may break, ShapeRuns cuts the letters into runs, and ShapeRun adds their glyphs to the
 * characters. The ellipsis is shaped last, into the same lists of glyphs and faces.
 */
#include "engine/text/ShapedText.h"

#include <hb.h>
extern "C" {
#include <linebreak.h>
}

#include <algorithm>

#include "engine/text/Characters.h"
#include "engine/text/Typography.h"

namespace {

bool IsBlank(char32_t l) { return l == ' ' || l == '\n' || l == 0x3000 || (l >= 0x2000 && l <= 0x200B); }
bool IsHiragana(char32_t l) { return l >= 0x3041 && l <= 0x309F; }
bool IsKatakana(char32_t l) { return l >= 0x30A1 && l <= 0x30FF; }
// Kanji, kana and decimal digits count here. Latin letters have categories of their own and come
// out false.
bool IsLetterOrDigit(char32_t l) {
    const auto kind = hb_unicode_general_category(hb_unicode_funcs_get_default(), l);
    return kind == HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER || kind == HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER ||
           kind == HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER;
}

// A Japanese phrase ends in hiragana, and the next one mostly begins with something else. Words stay whole with this alone.
bool IsJapanesePhraseEnd(const std::u32string& text, size_t i) {
    // Reads text[i + 1], so i must not be the last letter; the loop in FindBreaks stops before it.
    const char32_t before = i > 0 ? text[i - 1] : U' ', letter = text[i], next = text[i + 1];
    if (!IsHiragana(letter)) return !IsLetterOrDigit(letter);
    if (letter == U'を') return true;
    // A change from hiragana to another script ends the phrase, as after る in 食べる本, but お and ご
    // belong to the word they open, as in お金.
    if (!IsHiragana(next)) return letter != U'お' && letter != U'ご';   // polite beginnings
    // Between two hiragana a break needs a particle right behind katakana: ドアがひらく may break after
    // が, while には, でも and です stay whole.
    return IsKatakana(before) && std::u32string_view(U"はがにでも").find(letter) != std::u32string_view::npos && next != U'は' && next != U'も' && next != U'す';
}

// Marks and digits belong to whatever script stands around them.
hb_script_t ScriptOf(char32_t letter, hb_script_t around) {
    hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), letter);
    bool isShared = script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN;
    return isShared ? around : script;
}

}   // namespace

void ShapedText::Shape(const RichText& text, const FontFamily* family, const Typography& typography) {
    spans = text.spans;
    glyphs.clear();
    faces.clear();
    FindCharacters(text, typography);
    FindBreaks(text, typography.Language());
    // Cleared before the early return, so that a text without a font keeps no dots from its last
    // shaping.
    ellipsis = {};
    if (!family) return;   // counted all the same
    ShapeRuns(text.letters, family, typography.Language());
    // Comes after the text's own runs, so that faces.front(), which gives the strokes their
    // thickness, is the text's first face whenever the text has glyphs.
    ShapeEllipsis(family, typography.Language());
}

bool ShapedText::HasLostFace() const {
    return std::any_of(faces.begin(), faces.end(), [](const Face& each) { return each.face.IsLost(); });
}

void ShapedText::FindCharacters(const RichText& text, const Typography& typography) {
    const std::u32string& letters = text.letters;
    characters.clear();
    characterOf.clear();
    icons.clear();
    uint32_t span = 0;
    for (size_t i = 0; i < letters.size(); ++i) {
        while (span + 1 < spans.size() && spans[span + 1].from <= i) ++span;
        // Letters that continue a character get its number: if the second of three continues the
        // first, characterOf holds 0, 0, 1. Span and blankness come from the first letter alone.
        if (!ContinuesCharacter(letters, i)) {
            Character& character = characters.emplace_back();
            character.span = span;
            character.isBlank = IsBlank(letters[i]);
            character.endsLine = letters[i] == '\n';
            if (letters[i] == RichText::kIcon) {
                // The count of icons so far is the index of the next one, so text.icons must
                // follow the order of the kIcon letters.
                TextIcon icon = typography.MeasureIcon(text.icons[icons.size()]);
                character.icon = static_cast<int>(icons.size());
                character.advance = icon.advance;
                icons.push_back({text.icons[icons.size()], icon.size});
            }
        }
        characterOf.push_back(static_cast<uint32_t>(characters.size() - 1));
    }
}

void ShapedText::FindBreaks(const RichText& text, const std::string& language) {
    if (text.letters.empty()) return;
    // A static initialiser runs once, so the library's tables are prepared before the first use
    // and not again.
    static const bool isReady = (init_linebreak(), true);
    (void)isReady;
    // A picture keeps to the number beside it, as a letter would.
    breakable = text.letters;
    std::replace(breakable.begin(), breakable.end(), RichText::kIcon, U'A');
    breaks.resize(breakable.size());
    std::string code = language.substr(0, 2);
    // Setting this bit turns ASCII capitals into small letters: "JA" becomes "ja" for the library.
    // The comparisons below still need the capitals.
    for (char& c : code) c = static_cast<char>(c | 0x20);
    auto* letters = reinterpret_cast<const utf32_t*>(breakable.data());
    set_linebreaks_utf32(letters, breakable.size(), code.c_str(), breaks.data());

    const bool keepsWords = language == "KO", keepsPhrases = language == "JA";   // as people there expect it of a screen
    for (size_t i = 0; i + 1 < breakable.size(); ++i) {
        // Forced breaks are passed over too, since BreakLines ends lines by endsLine. A break
        // inside a character is dropped.
        if (breaks[i] != LINEBREAK_ALLOWBREAK || characterOf[i] == characterOf[i + 1]) continue;
        Character &before = characters[characterOf[i]], &after = characters[characterOf[i + 1]];
        // Both sides must hold together, so a line may still break where such a stretch begins or
        // ends.
        if (StyleOf(before).keepsTogether && StyleOf(after).keepsTogether) continue;
        if (keepsWords && !IsBlank(breakable[i])) continue;   // a particle stays with the name or number before it
        if (keepsPhrases && !IsJapanesePhraseEnd(breakable, i)) continue;
        before.mayBreakAfter = true;
    }
}

// A run is what one face draws in one script and style.
void ShapedText::ShapeRuns(const std::u32string& letters, const FontFamily* family, const std::string& language) {
    size_t runStart = 0;
    FontChoice run;
    hb_script_t runScript = HB_SCRIPT_COMMON;
    uint32_t runSpan = 0;
    for (size_t i = 0, next = 0; i < letters.size(); i = next) {
        next = i + 1;
        while (next < letters.size() && characterOf[next] == characterOf[i]) ++next;
        const Character& character = characters[characterOf[i]];
        bool isDrawn = !character.endsLine && character.icon < 0;
        // A blank stays with the face before it if that has one, so that a gap between words does
        // not cut the run.
        bool goesOn = isDrawn && run.face && character.isBlank && run.face->Has(letters[i]);
        FontChoice font = run;
        // Line ends and pictures get no face; this closes the run before them, and ShapeRun passes
        // over their own.
        if (!isDrawn) font = {};
        else if (!goesOn) font = family->Pick({letters.data() + i, next - i}, language, StyleOf(character).bold);
        hb_script_t script = ScriptOf(letters[i], runScript);
        // A run that began with shared signs takes the first real script it meets: the digits in
        // "12ab" join the Latin letters.
        bool sameScript = script == runScript || runScript == HB_SCRIPT_COMMON;
        if (font.face != run.face || !sameScript || character.span != runSpan) {
            ShapeRun(letters, runStart, i, run, language);
            runStart = i, run = font, runSpan = character.span;
            // Asked again without the old run's script, or a digit at the start of the new run
            // would carry it over.
            script = ScriptOf(letters[i], HB_SCRIPT_COMMON);
        }
        runScript = script;
    }
    ShapeRun(letters, runStart, letters.size(), run, language);
}

void ShapedText::ShapeRun(const std::u32string& letters, size_t from, size_t to, FontChoice font,
                          const std::string& language) {
    if (!font.face || from == to) return;
    shaped.clear();
    font.face->Shape(letters, from, to, language, shaped);
    uint32_t number = NumberOf(font);
    for (const ShapedGlyph& glyph : shaped) {
        Character& character = characters[characterOf[glyph.letter]];
        // A character stores a first glyph and a count, so its glyphs must come one after another
        // from the shaper.
        if (character.glyphCount++ == 0) character.firstGlyph = static_cast<uint32_t>(glyphs.size());
        // The advance gathered so far is where this glyph starts: after a glyph 0.5 wide, an
        // offset of 0.1 becomes 0.6.
        glyphs.push_back({glyph.glyph, number, {character.advance + glyph.offset.x, glyph.offset.y}});
        character.advance += glyph.advance;
    }
}

void ShapedText::ShapeEllipsis(const FontFamily* family, const std::string& language) {
    constexpr std::u32string_view kEllipsis = U"…";
    // Needs at least one span, which RichText promises; the first one decides whether the dots are
    // bold.
    FontChoice font = family->Pick(kEllipsis, language, spans.front().style.bold);
    if (!font.face) return;
    shaped.clear();
    font.face->Shape(kEllipsis, 0, 1, language, shaped);
    ellipsis.firstGlyph = static_cast<uint32_t>(glyphs.size());
    ellipsis.glyphCount = static_cast<uint32_t>(shaped.size());
    for (const ShapedGlyph& glyph : shaped) {
        glyphs.push_back({glyph.glyph, NumberOf(font), {ellipsis.advance + glyph.offset.x, glyph.offset.y}});
        ellipsis.advance += glyph.advance;
    }
}

uint32_t ShapedText::NumberOf(FontChoice font) {
    auto known = std::find_if(faces.begin(), faces.end(), [&](const Face& each) { return each.face == font.face; });
    // Faces are told apart by the face alone, so the first `grown` stays. The iterator from insert
    // is valid even when the list has moved in memory.
    if (known == faces.end()) known = faces.insert(known, {font.face, font.grown});
    return static_cast<uint32_t>(known - faces.begin());
}
