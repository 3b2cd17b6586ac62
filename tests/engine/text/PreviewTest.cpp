/*
 * Draws one tall sheet with a title, five buttons, a paragraph in each of five languages, a
 * gradient shout and two boxes with fitted or shortened text. A single layout serves them all:
 * settings are filled in, Set lays the words out, and Write paints them before the next Set
 * replaces them. The checks cover only the width and the icons of the paragraphs; the rest is for
 * the eye, and goes to a file when the environment asks for it.
 */
#include <doctest/doctest.h>

#include <cstdlib>

#include "engine/text/TextLayout.h"
#include "engine/text/Typography.h"
#include "tests/engine/text/Fonts.h"
#include "tests/engine/text/Paper.h"

namespace {

// Takes 0xRRGGBB; the casts keep the lowest byte after each shift, so 0xFFF6E0 gives 255, 246,
// 224.
Color Hex(uint32_t rgb) {
    return Color::From({static_cast<uint8_t>(rgb >> 16), static_cast<uint8_t>(rgb >> 8), static_cast<uint8_t>(rgb)});
}

}   // namespace

// TEXT_PICTURE=/tmp/text.png test-engine-text -tc="a page*" leaves the page there to be looked at.
TEST_CASE("a page at phone size in five scripts") {
    Fonts& fonts = InstalledFonts();
    Typography typography;
    TextLayout text(typography);
    Paper paper(1080, 1920, Hex(0xFFF6E0));
    const Color ink = Hex(0x5A3016), teal = Hex(0x2BA3AE);

    TextSettings title;
    title.font = &fonts.title;
    title.size = 64;
    title.align = TextAlign::Center, title.vertical = TextVertical::Middle;
    title.color = {1, 1, 1};
    title.outline = 0.08f;
    title.outlineColor = Hex(0x6F0A28);
    title.box = {140, 1780, 800, 100};
    // Backgrounds go first, because the sheet blends in the order of the calls and a later fill
    // would cover the letters.
    paper.Fill(title.box, Hex(0xEE3142));
    text.Set("Level 12 · Ёжик", title);
    paper.Write(text, typography.atlas);

    title.outline = 0;
    title.color = ink;
    title.size = 40;
    struct {
        const char *language, *label;
    } buttons[] = {{"EN", "Play 24"}, {"RU", "Играть"}, {"ZH_CN", "开始 24"}, {"JA", "遊ぶ"}, {"KO", "시작"}};
    for (int i = 0; i < 5; ++i) {
        // The language belongs to the typography and not to the settings, so it is chosen before
        // Set.
        typography.SetLanguage(buttons[i].language);
        // A step of 204 leaves 20 between buttons 184 wide; the last ends at 40 + 816 + 184 =
        // 1040, so both margins are 40.
        title.box = {40.f + 204 * i, 1660, 184, 88};
        paper.Fill(title.box, Hex(0xFFB41C));
        text.Set(buttons[i].label, title);
        paper.Write(text, typography.atlas);
    }

    TextSettings running;
    running.font = &fonts.running;
    running.size = 34;
    running.color = ink;
    struct {
        const char *language, *words;
    } rows[] = {
        {"EN",
         "Good morning, keeper! The <b>zebras</b> need a new fence: it costs <color=#AE1034>12 500</color> "
         "<sprite=coin> and a little <i>patience</i>. Will you help us? 😀🦓"},
        {"RU",
         "Доброе утро, смотритель! <u>Зебрам</u> нужен новый забор: он стоит <b>12 500</b> <sprite=coin>, и ещё немного "
         "<s>терпения</s> времени. Поможете?"},
        {"ZH_CN",
         "早上好，园长！斑马需要一道新的围栏：它要花<color=#AE1034>12 500</color><sprite=coin>，还需要一点点耐心。“你愿意帮助我们吗？”"
         "动物们正在等着你……"},
        {"JA",
         "おはようございます、園長さん！シマウマには新しい柵が必要です。<b>12 500</b><sprite=coin>と、ちょっとの忍耐がいります。"
         "「手伝ってくれますか？」"},
        {"KO", "안녕하세요, 원장님! 얼룩말에게 새 울타리가 필요해요. <b>12 500</b><sprite=coin>과 약간의 인내심이 필요합니다. 도와주시겠어요?"},
    };
    // The upper edge of the next block. It sinks as blocks are added, since y grows upwards.
    float top = 1620;
    for (const auto& row : rows) {
        typography.SetLanguage(row.language);
        running.box = {60, top - 230, 960, 230};
        text.Set(row.words, running);
        CHECK(text.Bounds().width <= 960);
        // Each row has exactly one sprite tag.
        CHECK(text.Pictures().size() == 1);
        paper.Fill(text.Bounds(), Color{0, 0.5f, 0.5f, 0.06f});
        paper.Write(text, typography.atlas);
        // Goes on 30 below the text itself and not below its box, so a short paragraph leaves no
        // hole and a long one pushes the rest down.
        top = text.Bounds().y - 30;
    }

    typography.SetLanguage("EN");
    // The title settings as the buttons left them: still centred, but with ink colour, size 40 and
    // no outline, so these are set anew.
    TextSettings shout = title;
    shout.color = {1, 1, 1};
    shout.gradient = TextGradient{Hex(0xFF9424), Hex(0xFFF6A8), Hex(0xFFF6A8), Hex(0xFF9424)};
    shout.outline = 0.1f;
    shout.outlineColor = Hex(0x7A3606);
    shout.size = 120;
    shout.box = {60, top - 170, 960, 160};
    text.Set("Fantastic!", shout);
    paper.Write(text, typography.atlas);

    // The shout's box ended 170 below the old top, which leaves a gap of 20.
    top -= 190;
    running.box = {60, top - 90, 460, 90};
    running.autoSize = true, running.smallest = 20, running.largest = 60;
    running.vertical = TextVertical::Middle, running.align = TextAlign::Center;
    running.color = {1, 1, 1};
    paper.Fill(running.box, teal);
    text.Set("A sentence that finds its own size", running);
    paper.Write(text, typography.atlas);
    running.box.x = 560;
    // The settings still carry the automatic size of the box before, so it is switched off for the
    // fixed size of 30 to count.
    running.autoSize = false, running.size = 30, running.overflow = TextOverflow::Ellipsis;
    paper.Fill(running.box, teal);
    text.Set("A sentence that is much too long for its box and is therefore cut short at the end", running);
    paper.Write(text, typography.atlas);

    if (const char* path = std::getenv("TEXT_PICTURE")) paper.Save(path);
}
