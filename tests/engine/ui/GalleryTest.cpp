#include <cstdlib>
#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIInputField.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UIToggle.h"
#include "tests/engine/text/Fonts.h"
#include "tests/engine/ui/UIStage.h"

// UI_PICTURE=/tmp/ui.png test-engine-ui -tc="a window*" leaves the picture there to be looked at.
TEST_CASE("a window of all widgets comes out of its template, with the game's own art, and can be used") {
    auto window = Window::Open({.width = 1080, .height = 1920});
    World world;
    auto& assets = world.Part<Assets>();
    auto& input = world.Part<Input>();
    world.Part<Screen>().ShowIn(window.get());
    assets.LookIn(std::filesystem::canonical("/proc/self/exe").parent_path().parent_path() / "package/streaming/AssetBundles");
    assets.LookIn("tests/engine/ui/templates");
    for (const char* bundle : {"ui_main", "commonresources", "gallery"}) REQUIRE(assets.LoadNow(bundle));

    UICanvas* canvas = NewObject("Canvas")->Add<UICanvas>();
    auto* original = assets.Get<SceneObject>("gallery/window");
    REQUIRE(original);
    SceneObject* gallery = Clone(original, canvas->object);
    for (UIText* text : gallery->GetAllBelow<UIText>(Inactive::Included))
        text->font = text->size < 36 ? &InstalledFonts().running : &InstalledFonts().title;
    for (const std::string& mistake : assets.Mistakes()) FAIL_CHECK(mistake);
    world.RunFor(0.2f);

    auto tap = [&](const char* path) {
        SceneObject* target = gallery->Child(path);
        REQUIRE(target);
        for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) input.Inject(InputEvent::Touch(phase, target->Position()));
        world.RunFor(0.1f);
    };
    tap("Panel/Tabs/Shop");
    CHECK_FALSE(gallery->Child("Panel/Tabs/Quests")->Get<UIToggle>()->IsOn());
    CHECK(gallery->Child("Panel/Tabs/Shop/On")->Get<UIImage>()->IsEnabled());
    tap("Panel/Music");
    CHECK_FALSE(gallery->Child("Panel/Music")->Get<UIToggle>()->IsOn());
    tap("Panel/Name");
    InputEvent words = InputEvent::Simple(InputEvent::Kind::Text);
    words.text = "Brambu";
    input.Inject(words);
    world.RunFor(0.1f);
    CHECK(gallery->Child("Panel/Name")->Get<UIInputField>()->Text() == "Brambu");
    auto* list = gallery->Child("Panel/List")->Get<UIScrollView>();
    CHECK(list->VisiblePart().y == doctest::Approx(372.f / 592).epsilon(0.01));

    if (const char* path = std::getenv("UI_PICTURE")) CHECK(world.Part<Screen>().TakePicture().SavePng(path));
}
