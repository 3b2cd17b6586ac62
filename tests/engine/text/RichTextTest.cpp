/*
 * Checks how a string is counted in characters as a reader sees them, and how tags turn into
 * letters, styled spans and icons. The tag test reads each source into a RichText and flattens
 * that with Describe into one short string, so a row compares letters, styles and icon names at
 * once. The styles used by the rows are registered in the typography before anything is read.
 */
#include <doctest/doctest.h>
#include <fmt/format.h>

#include "engine/text/Characters.h"
#include "engine/text/RichText.h"
#include "engine/text/Typography.h"

TEST_CASE("characters are counted as people count them") {
    struct Row {
        const char* text;
        int count;
    };
    // A character may hold several code points: a letter with its accent, a farmer joined from
    // woman and ear of rice, a thumb with its skin tone, a flag made of two letters, a Korean
    // syllable in three parts, or a carriage return with its line feed. So the row of emoji counts
    // one farmer, one thumb and two flags: 4.
    for (const Row& row : {Row{"", 0}, Row{"Ёжик", 4}, Row{"cafe\u0301", 4}, Row{"早上好", 3}, Row{"👩\u200D🌾👍🏽🇯🇵🇰🇷", 4},
                           Row{"\u1112\u1161\u11AB글", 2}, Row{"a\r\nb", 3}, Row{"❤\uFE0F!", 2},
                           Row{"a\xFF\xE2\x82", 4}}) {   // broken bytes are one sign each
        CAPTURE(row.text);
        CHECK(CountCharacters(row.text) == row.count);
        // Asking for the start of the character after the last gives the length in bytes.
        CHECK(CharacterStart(row.text, row.count) == std::string_view(row.text).size());
    }
    // The accent takes two bytes, so the fifth character starts at 4 + 2 = 6.
    CHECK(CharacterStart("cafe\u0301s", 4) == 6);
    std::string back;
    for (char32_t letter : ToLetters("aЖ好😀")) AppendLetter(back, letter);
    CHECK(back == "aЖ好😀");
}

namespace {

// Each stretch as "style:letters", with a comma between them.
std::string Describe(const RichText& text) {
    std::string out;
    for (size_t i = 0; i < text.spans.size(); ++i) {
        const LetterStyle& style = text.spans[i].style;
        if (i > 0) out += ',';
        if (style.bold) out += 'b';
        if (style.italic) out += 'i';
        if (style.underlined) out += 'u';
        if (style.struck) out += 's';
        if (style.keepsTogether) out += 'n';
        Color32 color = style.color;
        if (style.hasColor) out += fmt::format("#{:02X}{:02X}{:02X}{:02X}", color.r, color.g, color.b, color.a);
        if (style.alpha != 255) out += fmt::format("a{}", style.alpha);
        bool isSized = style.sizeFactor != 1 || style.sizeExtra != 0;
        // Factor and extra side by side: 150% reads as 1.5x+0, and +4 within it as 1.5x+4.
        if (isSized) out += fmt::format("{}x{:+}", style.sizeFactor, style.sizeExtra);
        // The alignment picks its sign by number, so this string must follow the order of the
        // enum.
        if (style.hasAlign) out += "<^>"[static_cast<int>(style.align)];
        out += ':';
        // A span stores only its start; it runs to the start of the next one, the last to the end
        // of the letters.
        size_t end = i + 1 < text.spans.size() ? text.spans[i + 1].from : text.letters.size();
        for (size_t at = text.spans[i].from; at < end; ++at) {
            char32_t letter = text.letters[at];
            AppendLetter(out, letter == RichText::kIcon ? U'*' : letter == '\n' ? U'/'
                                                                                : letter);
        }
    }
    // An icon is a single placeholder among the letters, shown as a star; the names follow at the
    // end in their order.
    for (const std::string& icon : text.icons) out += '*' + icon;
    return out;
}

}   // namespace

TEST_CASE("tags change letters, and what is no tag stays in the text") {
    Typography typography;
    typography.SetStyle("price", "<b><color=#f00>");
    // This style names itself, and reading it must still come to an end.
    typography.SetStyle("endless", "<i><style=endless>");
    struct Row {
        const char *source, *read;
    };
    // An absolute size is written as factor 0 plus the size, and a closing tag returns to the size
    // before it. Tag names ignore case, surplus closing tags vanish, while unknown or unfinished
    // tags stay as letters. In the last row the line end becomes one break, the tab a space, and
    // the control character disappears.
    for (const Row& row : {
             Row{"plain", ":plain"},
             Row{"<b>a<i>b</b>c</i>d", "b:a,bi:b,i:c,:d"},               // closed out of order
             Row{"<color=#9C3C00FF>5<color=#FF2020FF>/9", "#9C3C00FF:5,#FF2020FF:/9"},   // never closed
             Row{"<COLOR=\"red\">a</color></color></b>b", "#FF0000FF:a,:b"},
             Row{"<color=#12>a</color>", ":<color=#12>a"},               // no such colour
             Row{"a<size=20>b<size=150%>c<size=+4>d</size></size>e", ":a,0x+20:b,1.5x+0:c,1.5x+4:d,0x+20:e"},
             Row{"<alpha=#80>a<u>b</u><s>c", "a128:a,ua128:b,sa128:c"},
             Row{"<align=center>a<br><nobr>b c</nobr>", "^:a/,n^:b c"},
             Row{"5<sprite=coin>+<sprite name=\"star\">", ":5*+**coin*star"},
             Row{"<style=price>9</style>!", "b#FF0000FF:9,:!"},
             Row{"<style=endless>a", "i:a"},
             Row{"<style=none>a", ":<style=none>a"},
             Row{"1 < 2 > 1 <3 <joy> <", ":1 < 2 > 1 <3 <joy> <"},
             Row{"<<b>a</b", ":<,b:a</b"},
             Row{"a\r\nb\tc\x01", ":a/b c"},
         }) {
        CAPTURE(row.source);
        RichText text;
        text.Read(row.source, {}, typography);
        CHECK(Describe(text) == row.read);
    }
    RichText typed;
    typed.TakeAsItIs("<b>Tom</b>", {});
    CHECK(Describe(typed) == ":<b>Tom</b>");
}
