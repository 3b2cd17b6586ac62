/*
 * Checks where laid-out text ends up: line breaks, measured size, alignment, automatic size,
 * overflow, gradual display, caret, colours and fonts. The tests mostly change the settings of a
 * Sample, call Set, and ask its layout for bounds, quads, pictures or carets; line breaking is
 * tested one level lower, on shaped text without a layout. Places have y growing upwards, so the
 * first line has the highest y. Nearly all tests draw with installed fonts, so exact pixel values
 * are avoided or given some tolerance.
 */
#include <doctest/doctest.h>

#include "engine/base/Random.h"
#include "engine/text/Characters.h"
#include "engine/text/TextLayout.h"
#include "engine/text/Typography.h"
#include "tests/engine/assets/Content.h"
#include "tests/engine/text/Fonts.h"

namespace {

// A layout with settings that suit most tests. The typography must be declared before the layout,
// which is built on it and must be destroyed first.
struct Sample {
    Typography typography;
    TextLayout text{typography};
    TextSettings settings;

    Sample() {
        settings.font = &InstalledFonts().running;
        settings.size = 30;
        settings.box = {100, 200, 400, 300};
    }
    // Lays the words out with the settings as they are now and returns the layout, so that a
    // question can follow in the same expression. A setting changed later needs another Set.
    TextLayout& Set(std::string_view words) { return text.Set(words, settings), text; }
};

// The lines as they break at a width of so many font sizes.
std::string Broken(const char* source, const char* language, float width) {
    Typography typography;
    typography.SetLanguage(language);
    RichText rich;
    rich.Read(source, {}, typography);
    ShapedText shaped;
    shaped.Shape(rich, &InstalledFonts().running, typography);
    LineRules rules;
    // With a font size of 1, the width counts in font sizes; a full-width Chinese or Japanese
    // letter takes 1.
    rules.size = 1, rules.width = width;
    std::vector<TextLine> lines;
    BreakLines(shaped, rules, lines);
    std::string out;   // every letter of these samples is a character
    for (const TextLine& line : lines) {
        // Letters from shownTo on, such as the space at a break, belong to the line but are not
        // shown.
        for (uint32_t i = line.from; i < line.shownTo; ++i) AppendLetter(out, rich.letters[i]);
        out += '|';
    }
    return out;
}

}   // namespace

TEST_CASE("lines end where readers of the language expect it") {
    struct Row {
        const char* language;
        float width;
        const char *source, *lines;
    };
    // The odd tenth in the widths for Chinese and Japanese is spare room, so that four full
    // letters surely fit into 4.1. A bar closes each line, so a break at the very end of a text
    // shows as one more, empty line: "two||". A word too long for its line is split, as
    // "unbelievable" is at width 3, but a stretch in nobr moves down whole.
    for (const Row& row : {
             Row{"EN", 5, "The zebra needs a fence", "The zebra|needs a|fence|"},
             Row{"EN", 3, "unbelievable", "unbeli|evabl|e|"},
             Row{"EN", 5, "one\n\ntwo\n", "one||two||"},
             Row{"EN", 3.5f, "a <nobr>12 500</nobr> b", "a|12 500|b|"},
             Row{"ZH_CN", 4.1f, "早上好园长，你好吗", "早上好园|长，你好|吗|"},
             Row{"ZH_CN", 4.1f, "早上好园，长你", "早上好|园，长你|"},       // no line begins with a comma
             Row{"JA", 4.1f, "園長さん「はい」", "園長さん|「はい」|"},       // and none ends with an opening bracket
             Row{"JA", 9.1f, "クリアするたび羽根の道を1歩。", "クリアするたび|羽根の道を1歩。|"},   // phrases stay whole
             Row{"JA", 7.1f, "プレゼントがあります。", "プレゼントが|あります。|"},
             Row{"JA", 7.1f, "人々のバーガーをお客さまに", "人々の|バーガーを|お客さまに|"},
             Row{"KO", 5.5f, "얼룩말에게 새 울타리가", "얼룩말에게|새 울타리가|"},   // whole words
         }) {
        CAPTURE(row.source);
        CHECK(Broken(row.source, row.language, row.width) == row.lines);
    }
}

TEST_CASE("a box made to measure holds its text") {
    Sample sample;
    const char* words = "Good morning, <size=150%>keeper</size>! 斑马 <sprite=coin> need you";
    // A width that these words never reach, so this is their size on a single line, still without
    // margins.
    Vec2 alone = sample.Set(words).SizeFor(10000);
    sample.settings.marginLeft = 7, sample.settings.marginTop = 9;
    for (float width : {10000.f, 300.f, 160.f}) {
        CAPTURE(width);
        Vec2 size = sample.Set(words).SizeFor(width);
        CHECK(size.x <= width);
        // The measured size becomes the box; laid out in it, the text must break in the same way
        // and fill it exactly.
        sample.settings.box.width = size.x, sample.settings.box.height = size.y;
        Rect bounds = sample.Set(words).Bounds();
        // SizeFor counts the margins in, Bounds holds only the text, hence the 7 here and the 9
        // below.
        CHECK(bounds.width == doctest::Approx(size.x - 7));
        CHECK(bounds.height == doctest::Approx(size.y - 9));
        if (width == 10000) CHECK(size.x == doctest::Approx(alone.x + 7));
    }
}

TEST_CASE("text stands where its alignment says") {
    Sample sample;
    sample.settings.box = {100, 200, 400, 300};
    for (int across : {0, 1, 2}) {
        for (int down : {0, 1, 2}) {
            sample.settings.align = static_cast<TextAlign>(across);
            sample.settings.vertical = static_cast<TextVertical>(down);
            Rect bounds = sample.Set("24").Bounds();
            // The free space is shared out by across / 2: text 40 wide stands at 100, 280 or 460.
            // In the next check the same share is taken down from the upper edge at 500.
            CHECK(bounds.x == doctest::Approx(100 + (400 - bounds.width) * across / 2));
            CHECK(bounds.Top() == doctest::Approx(500 - (300 - bounds.height) * down / 2));
        }
    }
    // Digits are centred by what one sees of them.
    sample.settings.align = TextAlign::Center, sample.settings.vertical = TextVertical::Middle;
    // The middle of the box is at 100 + 400 / 2 = 300 and 200 + 300 / 2 = 350. The quad of the
    // digit is checked and not the bounds of the line, whose height includes room for other
    // letters.
    const TextQuad& digit = sample.Set("4").Quads().front();
    CHECK(std::abs(digit.place.Center().x - 300) < 1.5f);
    CHECK(std::abs(digit.place.Center().y - 350) < 1.5f);
    // Character 2 is the b, after a and the line break. Its tag wins over the centring in the
    // settings and takes it to the right edge at 500.
    CHECK(sample.Set("a\n<align=right>b").CaretBefore(2).x > 480);
}

TEST_CASE("in the middle no word is left alone in the last line") {
    Sample sample;
    const char* words = "Mow the grass: somebody hides under it.";
    sample.settings.box.width = sample.Set(words).SizeFor(10000).x - 10;   // a little too narrow for one line
    // Aligned to the left, the first line takes all that fits and leaves a short rest below.
    CHECK(sample.Set(words).Bounds().width > sample.settings.box.width * 0.9f);
    sample.settings.align = TextAlign::Center;
    CHECK(sample.Set(words).LineCount() == 2);
    // Centred, the text still needs two lines, but the words are shared out evenly, so the widest
    // line is far narrower than the box.
    CHECK(sample.text.Bounds().width < sample.settings.box.width * 0.65f);
}

TEST_CASE("a text that sizes itself fills its box without splitting words") {
    Sample sample;
    sample.settings.autoSize = true, sample.settings.smallest = 10, sample.settings.largest = 70;
    sample.settings.box = {0, 0, 300, 100};
    // Short words stop at the largest size, even with room to spare.
    CHECK(sample.Set("Hi").FontSize() == 70);
    for (const char* words : {"Unbelievable", "A sentence of several words", "早上好，园长！斑马需要一道新的围栏"}) {
        CAPTURE(words);
        float size = sample.Set(words).FontSize();
        Rect bounds = sample.text.Bounds();
        CHECK((size > 10 && size < 70));
        CHECK((bounds.width <= 300.1f && bounds.height <= 100.1f));
        // The size found must also be the largest possible: one unit more has to overflow the box
        // or split the word. A split counts only for the single word, since the other samples may
        // well take several lines. The larger text replaces the one in the sample, so size and
        // bounds are read before it.
        TextSettings larger = sample.settings;
        larger.autoSize = false, larger.size = size + 1;
        sample.text.Set(words, larger);
        bool overflows = sample.text.Bounds().height > 100 || sample.text.Bounds().width > 300;
        bool splits = std::string_view(words) == "Unbelievable" && sample.text.LineCount() > 1;
        CHECK((overflows || splits));
    }
    sample.settings.box = {};
    // A box without room gives the smallest size instead of zero.
    CHECK(sample.Set("no room yet").FontSize() == 10);
}

TEST_CASE("what does not fit is shown, cut or ended with dots") {
    Sample sample;
    const char* words = "one two three four five six seven";
    sample.settings.box = {0, 0, 140, 80};   // two lines
    CHECK(sample.Set(words).LineCount() > 2);
    // By default the lines that do not fit are drawn too, so this is the full number of quads to
    // compare with.
    size_t all = sample.text.Quads().size();
    sample.settings.overflow = TextOverflow::Truncate;
    CHECK(sample.Set(words).LineCount() == 2);
    size_t some = sample.text.Quads().size();
    CHECK(some < all);
    sample.settings.overflow = TextOverflow::Ellipsis;
    CHECK(sample.Set(words).LineCount() == 2);
    CHECK(sample.text.Bounds().width <= 140);
    // A text that fits gets no dots: three letters, three quads.
    CHECK(sample.Set("one").Quads().size() == 3);
    sample.settings.wraps = false;
    // Without wrapping the dots end the only line, at the width of the box.
    CHECK(sample.Set(words).LineCount() == 1);
    CHECK(sample.text.Bounds().Right() <= 140.1f);
    sample.settings.box = {0, 0, 5, 5};      // not even room for the dots
    CHECK(sample.Set(words).Quads().size() == 1);
}

TEST_CASE("a line writes itself out character by character") {
    Sample sample;
    const char* words = "H<b>i</b> 👩\u200D🌾<sprite=coin>!";
    REQUIRE(sample.Set(words).CharacterCount() == 6);
    Rect whole = sample.text.Bounds();
    // Quads for 0 to 7 visible characters. The space (third) and the coin (fifth) add none, as the
    // coin is a picture; the farmer is one character and one quad. A count beyond the six
    // characters shows them all.
    size_t quads[] = {0, 1, 2, 2, 3, 3, 4, 4};
    for (int count = 0; count < 8; ++count) {
        sample.settings.visibleCharacters = count;
        CHECK(sample.Set(words).Quads().size() == quads[count]);
        CHECK(sample.text.Pictures().size() == (count >= 5));
        // The bounds are those of the whole text from the start, so nothing moves while it is
        // written out.
        CHECK(sample.text.Bounds() == whole);
    }
}

TEST_CASE("the caret stands between characters, and a tap finds it") {
    Sample sample;
    // Narrow enough to wrap, so carets on several lines are tried.
    sample.settings.box.width = 120;
    sample.settings.readsTags = false;
    int count = sample.Set("Привет, <мир> and all\n").CharacterCount();
    // The angle brackets count as letters here, and so does the line break at the end.
    REQUIRE(count == 22);
    for (int i = 0; i <= count; ++i) {
        Rect caret = sample.text.CaretBefore(i);
        // A tap just right of a caret, at half its height, must lead back to the same place, also
        // where one line ends and the next begins.
        CHECK(sample.text.CaretAt({caret.x + 0.1f, caret.Center().y}) == i);
    }
    // After the final break the caret waits at the start of a new, empty line.
    CHECK(sample.text.CaretBefore(count).x == 100);
    // Taps outside go to the nearest end: far above to the start, far below on the right to the
    // end.
    CHECK(sample.text.CaretAt({0, 9999}) == 0);
    CHECK(sample.text.CaretAt({9999, -9999}) == count);
    // Even an empty text has a caret as high as a line, so an empty input field can show it.
    CHECK(sample.Set("").CaretBefore(0).height > 30);
    CHECK(sample.text.CaretAt({0, 0}) == 0);
}

TEST_CASE("tags colour words, a gradient the others, and all of them fade together") {
    Sample sample;
    sample.settings.color = {1, 1, 1, 0.5f};
    // In the order of the quad corners: lower left, upper left, upper right, lower right; so black
    // below and red above.
    sample.settings.gradient = TextGradient{{0, 0, 0}, {1, 0, 0}, {1, 0, 0}, {0, 0, 0}};
    const auto& quads = sample.Set("I<color=#00FF0080>I</color>😀").Quads();
    REQUIRE(quads.size() == 3);
    CHECK(quads[0].colors[0].r < 80);
    CHECK(quads[0].colors[1].r > 200);
    CHECK(quads[0].colors[1].a == 128);
    // The colour of the tag replaces the gradient, yet still fades with the text: alpha 128 * 0.5
    // = 64.
    CHECK(quads[1].colors[0] == Color32{0, 255, 0, 64});
    // The emoji keeps its own colours: it is tinted white and only fades.
    CHECK(quads[2].colors[0] == Color32{255, 255, 255, 128});
    sample.settings.outline = 0.1f;
    sample.settings.outlineColor = {0, 0, 1};
    sample.Set("I<u>I</u>").Quads();
    // The reference taken above now sees the new quads, because the layout fills the same list
    // again. Two letters and an underline make three outlines and then three faces, so 0 and 3
    // belong to the same letter.
    REQUIRE(quads.size() == 6);   // three outlines first
    CHECK(quads[2].colors[0] == Color32{0, 0, 255, 128});
    CHECK(quads[0].place.width > quads[3].place.width);
}

TEST_CASE("a family is a file that names its fonts") {
    Content content({{"ui/fonts/title.json", R"({"type": "FontFamily", "chain": [
                        {"bold": "fonts/round", "grown": 0.02}, {"regular": "fonts/broken", "languages": ["JA"]}]})"},
                     {"ui/fonts/round.ttf", Fonts::Bytes("truetype/comfortaa/Comfortaa-Bold.ttf")},
                     {"ui/fonts/broken.ttf", "no font"}});
    content.assets.LoadNow("ui");
    auto* family = content.assets.Get<FontFamily>("ui/fonts/title");
    REQUIRE(family);
    // The second entry of the chain is for JA alone and its file is broken, so the choice falls on
    // the first, with the growth written beside it.
    FontChoice choice = family->Pick(U"Ж", "RU", false);
    CHECK(choice.face == content.assets.Get<FontFace>("ui/fonts/round"));
    CHECK(choice.grown == 0.02f);
    // The broken font is reported under its path, but the family loads without it.
    CHECK(content.Mistakes().starts_with("ui/fonts/broken.ttf: "));
}

TEST_CASE("whatever players and translators write, a text stays whole") {
    // Tags cut short, sizes of zero and below, an accent with no letter, a joiner with nothing to
    // join, half an emoji and a soft hyphen: joined at random, they make input no one would think
    // of.
    const char* pieces[] = {"<b>", "</b>", "<size=0>", "<size=-90>", "<color=#", "<sprite=a>", "<align=right>", "<",
                            "\n", " ", "ab", "好。", "한글", "e\u0301", "\u0301", "👩\u200D", "\xF0\x9F", "<br>", "\u00AD", "word"};
    Sample sample;
    // The fixed seed repeats the same 3000 texts in each run, and a failure names its round
    // through CAPTURE.
    Random random(7);
    auto flip = [&] { return random.Below(2) == 1; };
    for (int i = 0; i < 3000; ++i) {
        CAPTURE(i);
        std::string words;
        for (int n = random.Below(12); n > 0; --n) words += pieces[random.Below(std::size(pieces))];
        sample.settings.wraps = flip(), sample.settings.autoSize = flip();
        sample.settings.overflow = static_cast<TextOverflow>(random.Below(3));
        // Widths from 0 to 150, and below this also negative numbers of visible characters and
        // zero pixels per unit.
        sample.settings.box.width = static_cast<float>(random.Below(4) * 50);
        sample.settings.visibleCharacters = random.Below(20) - 2;
        sample.settings.pixelsPerUnit = static_cast<float>(random.Below(3));
        int count = sample.Set(words).CharacterCount();
        // One value that is infinite or not a number spoils the whole sum, so a single check at
        // the end covers all places.
        float sum = 0;
        for (const TextQuad& quad : sample.text.Quads()) sum += quad.place.x + quad.place.Top();
        // Starts before the first caret and ends after the last, since places outside the text
        // must be answered too.
        for (int at = -1; at <= count + 1; ++at) sum += sample.text.CaretBefore(at).x;
        int tapped = sample.text.CaretAt({110, 450});
        CHECK((std::isfinite(sum) && tapped >= 0 && tapped <= count));
    }
}

TEST_CASE("letters that arrive with a later bundle appear in texts that wait for them") {
    Fonts& fonts = InstalledFonts();
    Sample sample;
    FontFamily family;
    sample.settings.font = &family;
    CHECK(sample.Set("好").Quads().empty());
    // The characters are counted even while there is no font to draw them.
    CHECK(sample.text.CharacterCount() == 1);
    CHECK(family.IsEmpty());
    // No Set follows: the layout must notice by itself that the family has grown.
    family.Add({fonts.noto.get()});
    CHECK(sample.text.Quads().size() == 1);   // the sign for a missing letter
    Rect missing = sample.text.Bounds();
    family.Add({fonts.east[2].regular.get(), nullptr, {"ZH_CN"}});
    CHECK(sample.text.Bounds().width > missing.width);

    auto face = Fonts::Open("truetype/noto/NotoSans-Regular.ttf");
    FontFamily other;
    other.Add({face.get()});
    sample.settings.font = &other;
    CHECK(sample.Set("ab").Quads().size() == 2);
    // The family was given only a plain pointer, so the layout has to find out that the face is
    // gone before it draws again.
    face.reset();                             // its bundle is unloaded under the text
    CHECK(sample.text.Quads().empty());
    CHECK(FontFace::FromMemory("no font at all") == nullptr);
    CHECK(FontFace::FromMemory("") == nullptr);
}
