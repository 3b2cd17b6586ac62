/*
 * Turns UTF-8 into letters and back, and finds where one character ends and the next begins.
 * Counting and searching decode the text and ask ContinuesCharacter about each letter in turn,
 * which looks back at the letters before it. Its rules rest on ranges of code points and on
 * HarfBuzz's Unicode categories. Broken bytes do not stop the work.
 */
#include "engine/text/Characters.h"

#include <hb.h>

namespace {

constexpr char32_t kBroken = 0xFFFD;

// Takes the letter at `at` and moves behind it.
char32_t NextLetter(std::string_view text, size_t& at) {
    auto byte = static_cast<unsigned char>(text[at++]);
    if (byte < 0x80) return byte;
    int more = byte >= 0xF0 ? 3 : byte >= 0xE0 ? 2
                                               : 1;
    // A broken start uses up one byte only, so reading resumes at the very next byte and still
    // moves forward.
    if (byte < 0xC2 || byte > 0xF4 || at + more > text.size()) return kBroken;
    // Keeps the lead byte's own bits, then adds six per following byte: E2 82 AC gives 2, 0x82 and
    // at last 0x20AC.
    char32_t letter = byte & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        auto next = static_cast<unsigned char>(text[at + i]);
        if ((next & 0xC0) != 0x80) return kBroken;
        letter = letter << 6 | (next & 0x3F);
    }
    constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
    // Refuses letters written longer than needed, such as E0 81 81 for 0x41, which is below 0x800,
    // and also surrogates.
    if (letter < kSmallest[more] || letter > 0x10FFFF || (letter >= 0xD800 && letter < 0xE000)) return kBroken;
    at += more;
    return letter;
}

bool In(char32_t letter, char32_t first, char32_t last) { return letter >= first && letter <= last; }

bool IsPictograph(char32_t l) { return In(l, 0x1F000, 0x1FAFF) || In(l, 0x2190, 0x2BFF) || l == 0xA9 || l == 0xAE; }
bool IsFlagHalf(char32_t l) { return In(l, 0x1F1E6, 0x1F1FF); }

// Accents, joiners, skin tones and the like: they never stand alone.
bool IsAddition(char32_t l) {
    if (l < 0x300) return false;
    if (l == 0x200C || l == 0x200D || In(l, 0xFF9E, 0xFF9F)) return true;
    if (In(l, 0x1F3FB, 0x1F3FF) || In(l, 0xE0020, 0xE007F)) return true;
    auto kind = hb_unicode_general_category(hb_unicode_funcs_get_default(), l);
    return kind == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK || kind == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
           kind == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK;
}

// Korean syllables may come in pieces: lead, vowel, tail.
bool IsJamoLead(char32_t l) { return In(l, 0x1100, 0x115F) || In(l, 0xA960, 0xA97C); }
bool IsJamoVowel(char32_t l) { return In(l, 0x1160, 0x11A7) || In(l, 0xD7B0, 0xD7C6); }
bool IsJamoTail(char32_t l) { return In(l, 0x11A8, 0x11FF) || In(l, 0xD7CB, 0xD7FB); }
bool JoinsSyllable(char32_t before, char32_t l) {
    // Syllables lie in groups of 28, the first of each without a tail: 0xAC00 is open and may take
    // a vowel or tail, 0xAC01 takes a tail only.
    bool isSyllable = In(before, 0xAC00, 0xD7A3), isOpen = isSyllable && (before - 0xAC00) % 28 == 0;
    if (IsJamoLead(before)) return IsJamoLead(l) || IsJamoVowel(l) || In(l, 0xAC00, 0xD7A3);
    if (IsJamoVowel(before) || isOpen) return IsJamoVowel(l) || IsJamoTail(l);
    return (IsJamoTail(before) || isSyllable) && IsJamoTail(l);
}

}   // namespace

std::u32string ToLetters(std::string_view text) {
    std::u32string letters;
    // Enough for the worst case, as each letter uses at least one byte.
    letters.reserve(text.size());
    for (size_t at = 0; at < text.size();) letters += NextLetter(text, at);
    return letters;
}

void AppendLetter(std::string& text, char32_t l) {
    if (l < 0x80) {
        text += static_cast<char>(l);
    } else if (l < 0x800) {
        text += {static_cast<char>(0xC0 | l >> 6), static_cast<char>(0x80 | (l & 0x3F))};
    } else if (l < 0x10000) {
        text += {static_cast<char>(0xE0 | l >> 12), static_cast<char>(0x80 | (l >> 6 & 0x3F)),
                 static_cast<char>(0x80 | (l & 0x3F))};
    } else {
        text += {static_cast<char>(0xF0 | l >> 18), static_cast<char>(0x80 | (l >> 12 & 0x3F)),
                 static_cast<char>(0x80 | (l >> 6 & 0x3F)), static_cast<char>(0x80 | (l & 0x3F))};
    }
}

bool ContinuesCharacter(std::u32string_view letters, size_t index) {
    if (index == 0) return false;
    char32_t letter = letters[index], before = letters[index - 1];
    // Nothing this low joins, except that a line feed after a carriage return counts with it as
    // one.
    if (letter < 0x300) return letter == '\n' && before == '\r';
    if (before == '\n' || before == '\r') return false;
    if (IsAddition(letter)) return true;
    // After a zero-width joiner a pictograph goes on with the character, as in a family emoji.
    if (before == 0x200D) return IsPictograph(letter);
    if (IsFlagHalf(letter)) {
        // Flags are pairs, so an odd number of halves before this one means it completes a flag.
        // Of four in a row, the second and fourth continue.
        size_t halves = 0;
        while (halves < index && IsFlagHalf(letters[index - 1 - halves])) ++halves;
        return halves % 2 == 1;
    }
    return JoinsSyllable(before, letter);
}

int CountCharacters(std::string_view text) {
    std::u32string letters = ToLetters(text);
    int count = 0;
    for (size_t i = 0; i < letters.size(); ++i) count += !ContinuesCharacter(letters, i);
    return count;
}

// Steps through letters and bytes together. In "e", U+0301, "x", character 1 begins at byte 3, as
// the accent takes two bytes and starts nothing. Zero or less gives 0.
size_t CharacterStart(std::string_view text, int character) {
    std::u32string letters = ToLetters(text);
    size_t at = 0;
    for (size_t i = 0; i < letters.size(); ++i) {
        if (!ContinuesCharacter(letters, i) && character-- <= 0) return at;
        NextLetter(text, at);
    }
    return text.size();
}
