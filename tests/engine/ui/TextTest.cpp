#include "engine/ui/UIText.h"

#include "tests/engine/text/Fonts.h"
#include "tests/engine/ui/UIStage.h"

static int Ink(const Image& picture, Rect area) {   // pixels that are not black
    int count = 0;
    for (int y = static_cast<int>(area.y); y < area.Top(); ++y)
        for (int x = static_cast<int>(area.x); x < area.Right(); ++x) count += picture.At(x, y).r > 40;
    return count;
}

TEST_CASE("a text is written where it stands, and anew when it changes") {
    UIStage stage;
    auto* text = stage.Add<UIText>("Text", {10, 40, 80, 20});
    text->font = &InstalledFonts().running;
    text->size = 16;
    text->align = TextAlign::Right;
    text->vertical = TextVertical::Middle;
    text->text = "88";
    Image picture = stage.Picture();
    CHECK(Ink(picture, {70, 40, 20, 20}) > 30);
    CHECK(Ink(picture, {10, 40, 50, 20}) == 0);
    CHECK(text->PreferredSize().x == doctest::Approx(18).epsilon(0.1));
    text->text = "W0W0W0W";   // letters that were never drawn before
    CHECK(Ink(stage.Picture(), {30, 40, 40, 20}) > 60);
    text->visibleCharacters = 0;
    CHECK(Ink(stage.Picture(), {0, 0, 100, 100}) == 0);
    CHECK(text->CharacterCount() == 7);
    CHECK_FALSE(stage.ui.IsOverUI({80, 50}));
}
