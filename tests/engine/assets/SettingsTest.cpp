/*
 * Loads assets from small JSON and text files and checks how they are found, linked, copied,
 * unloaded and reported when wrong. Step, Walk and Story are asset types made for this; they write
 * to heard when they are loaded or unloaded, which makes the order visible. The later cases go
 * through the lookup by bundle, path, name and type, and through loading in the background. Assets
 * can be asked for only once their bundle is in, so most cases begin with LoadNow.
 */
#include <doctest/doctest.h>

#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Describe.h"
#include "engine/graphics/Sprite.h"
#include "tests/engine/assets/Content.h"

namespace {

// The value belongs to the world, so each case begins with an empty one, whatever an earlier case
// left behind.
WorldValue<std::string> heard;

struct Step : Asset {
    std::string title;
    std::vector<Ref<Step>> after;
    void WhenLoaded() override { heard.Get() += "+" + title; }
    void WhenUnloaded() override { heard.Get() += "-" + title; }
};
// Neither an asset nor described, so an asset can be found as Named only through its C++ type.
struct Named {
    virtual ~Named() = default;
    virtual std::string Title() const = 0;
};
struct Walk : Step, Named {
    float speed = 1;
    std::string Title() const override { return title; }
};
struct Story : Step {
    std::vector<Ref<Step>> steps;
    Ref<Story> sequel;
    Ref<SceneObject> stage;
    int timesTold = 0;
};

}   // namespace

DESCRIBE(Step) {
    type.Base<Asset>();
    type.Fields<&Step::title, &Step::after>();
}
DESCRIBE(Walk) {
    type.Base<Step>();
    type.Field<&Walk::speed>();
}
DESCRIBE(Story) {
    type.Base<Step>();
    type.Fields<&Story::steps, &Story::sequel, &Story::stage>();
    // Not saved, but part of the live object: Copy takes it over, while unloading and loading
    // again sets it back to 0.
    type.Field<&Story::timesTold>().NotSaved();
}

TEST_CASE("settings are live objects that know each other, also in circles") {
    Content content({
        {"settings/quests/first.json", R"({"type": "Story", "title": "first", "sequel": "quests/second", "stage": "park/bench", "steps": [
            {"type": "Walk", "id": "a", "title": "a", "speed": 2, "after": ["#b"]},
            null,
            {"type": "Step", "id": "b", "title": "b", "after": ["#a", "second#end"]}]})"},
        {"settings/quests/second.json", R"({"type": "Story", "title": "second", "sequel": "first",
                                            "steps": [{"type": "Step", "id": "end", "title": "end", "after": ["first#b"]}]})"},
        {"park/bench.json", R"({"type": "Template"})"},
    });
    CHECK_FALSE(content.assets.Get<Story>("settings/quests/first"));   // the bundle is not loaded
    // The files refer to each other in circles: first to second and back, a to b and back. "#b"
    // means an id in the same file, "second#end" one in another file.
    content.assets.LoadNow("settings");
    auto* first = content.assets.Get<Story>("settings/quests/first");
    REQUIRE(first);
    CHECK(content.Mistakes() == "");
    // The null entry keeps its place, so b stands at index 2.
    REQUIRE(first->steps.size() == 3);
    Ref<Step> a = first->steps[0], b = first->steps[2];
    CHECK(dynamic_cast<Walk*>(a.Get())->speed == 2);
    CHECK_FALSE(first->steps[1]);
    CHECK(a->after == std::vector<Ref<Step>>{b});
    CHECK(b->after == std::vector<Ref<Step>>{a, first->sequel->steps[0]});
    CHECK(first->sequel->steps[0]->after[0] == b);
    CHECK(first->sequel->sequel == first);
    CHECK(first->stage == content.assets.Get<SceneObject>("park/bench"));   // its bundle came in for it
    // Parts are told before the asset that holds them, and the sequel is finished before the story
    // that names it: end, second, then a, b, first.
    CHECK(heard.Get() == "+end+second+a+b+first");

    first->timesTold = 3;
    // Another spelling gives the same object, so the change made through first is seen here.
    CHECK(content.assets.Get<Story>("settings", "First")->timesTold == 3);
    CHECK(content.assets.Get<Asset>("settings", "first") == first);
    // The asset exists but is a Story, and a wrong type gives null.
    CHECK_FALSE(content.assets.Get<Walk>("settings", "first"));

    heard.Get().clear();
    Ref<Story> copy = content.assets.Copy(*first);
    copy->title = "copy";
    // The copy refers to the same steps; they are not copied with it.
    CHECK(copy->steps == first->steps);
    CHECK(copy->timesTold == 3);
    content.assets.Destroy(copy);
    CHECK_FALSE(copy);
    content.assets.Unload("settings");
    CHECK_FALSE(a);
    // The copy was told of its loading while its title was still "first", hence "+first" and later
    // "-copy". Unloading then goes through the assets in the reverse of the loading order.
    CHECK(heard.Get() == "+first-copy-first-b-a-second-end");
    content.world.Frame(0.1f);
    content.assets.LoadNow("settings");
    CHECK(content.assets.Get<Story>("settings/quests/first")->timesTold == 0);
}

TEST_CASE("an asset can be asked for through an interface, and mistakes in its fields are told") {
    Content content({{"settings/walk.json", R"({"type": "Walk", "title": "to the pond"})"},
                     {"settings/odd.json", R"({"type": "Story", "title": "odd", "steps": [{"type": "Wlak"}, "#c",
                         {"type": "Story", "id": "d", "titel": ""}, {"type": "Story", "id": "d"}, "#d"],
                         "sequel": "walk", "stage": "walk"})"},
                     {"settings/strange.json", R"({"type": "Strange"})"},
                     {"settings/window.json", R"({"use": "kit/window"})"}});
    content.assets.LoadNow("settings");
    CHECK(content.assets.Get<Named>("settings/walk")->Title() == "to the pond");
    auto* odd = content.assets.Get<Story>("odd");
    REQUIRE(odd);
    // Entries that cannot be made still take up their places, so the list keeps all five.
    CHECK(odd->steps.size() == 5);
    // Of two parts with the same id the reference gets the first.
    CHECK(odd->steps[4] == odd->steps[2]);
    CHECK_FALSE(content.assets.Get<Asset>("strange"));
    // A template with a mistake is still made, unlike the asset of an unknown type above.
    CHECK(content.assets.Get<Asset>("window"));
    // One load reports the mistakes of all files, with the line of each. 'walk' does exist, but as
    // a Walk, so for the field sequel there is no such Story.
    CHECK(content.Mistakes() ==
          "settings/odd.json:1: there is no kind of asset named 'Wlak'\n"
          "settings/odd.json:1: an entry: there is no Step '#c'\n"
          "settings/odd.json:2: Story has no field 'titel'\n"
          "settings/odd.json:2: the id 'd' is there 2 times\n"
          "settings/odd.json:3: 'sequel': there is no Story 'walk'\n"
          "settings/odd.json:3: 'stage': there is no SceneObject 'walk'\n"
          "settings/strange.json:1: there is no kind of asset named 'Strange'\n"
          "settings/window.json:1: a template needs \"type\": \"Template\"\n");
}

TEST_CASE("files are found by path or name, whatever the letter case") {
    Content content({{"resources/Languages/EN_Predef.txt", "predef"},
                     {"settings/Levels/st001.xml", "<level/>"},
                     {"settings/Levels/st001.json", "{\"status\": \"ok\"}"},
                     {"settings/Levels/event/st002.txt", "event"},
                     {"ui/panel.json", R"({"type": "Template"})"},
                     {"ui/panel.sprite", R"({"type": "Sprite", "pixelsPerUnit": 50})"},
                     {"ui/story.json", R"({"type": "Story", "title": "untold"})"},
                     {"ui/st001.txt", "of the ui"}});
    content.assets.LoadNow("settings");
    content.assets.LoadNow("ui");
    struct Row {
        const char *bundle, *path, *text;
    };
    // An ending picks between files of the same name, and a bare name is found in folders below. A
    // path has to fit: st002 lies in Levels/event, so "Levels/st002" finds nothing. Leading
    // folders that the bundle does not have are passed over. A named bundle is the only one
    // searched, so EN_Predef is not found in settings.
    for (const Row& row : {Row{"resources", "languages/en_predef", "predef"}, Row{"settings", "Levels/st001.xml", "<level/>"},
                           Row{"Settings", "levels/ST001.json", "{\"status\": \"ok\"}"}, Row{"settings", "st002", "event"},
                           Row{"settings", "Assets/SettingsBundles/Levels/st001.xml", "<level/>"},
                           Row{"settings", "Assets/SettingsBundles/Levels/st002.txt", nullptr}, Row{"settings", "Levels/st002", nullptr},
                           Row{"settings", "EN_Predef", nullptr}, Row{"missing", "st001", nullptr}}) {
        CAPTURE(row.path);
        auto* asset = content.assets.Get<TextAsset>(row.bundle, row.path);
        CHECK((asset ? asset->text : "none") == std::string(row.text ? row.text : "none"));
    }
    CHECK(content.assets.Get<TextAsset>("ui/st001")->text == "of the ui");
    CHECK(content.assets.Get<TextAsset>("EN_Predef")->text == "predef");
    // Two files share this path, and the type asked for decides which one is meant.
    CHECK(content.assets.Get<Sprite>("ui/panel")->pixelsPerUnit == 50);
    CHECK(content.assets.Get<SceneObject>("ui/panel")->name == "panel");
    // st001 appears once although two files have that name, since the paths carry no ending.
    CHECK(content.assets.PathsIn("settings", "levels") == std::vector<std::string>{"Levels/event/st002", "Levels/st001"});
    CHECK_FALSE(content.assets.Get<TextAsset>("../settings/st001"));
    // The JSON file counts as a text too: st001.xml, st001.json and st002.txt.
    CHECK(content.assets.GetAll<TextAsset>("settings").size() == 3);
    CHECK(content.assets.GetAll<Sprite>("ui") == std::vector<Sprite*>{content.assets.Get<Sprite>("ui/panel")});
    CHECK(heard.Get() == "");   // only what is asked for is made
    // Asking for all steps makes the Story as well, since it derives from Step.
    CHECK(content.assets.GetAll<Step>("ui").size() == 1);
}

TEST_CASE("a bundle comes in behind the game, once, and a failed one can be tried again") {
    Content content({{"ui/a.txt", std::string(100000, 'a')}, {"loose/ui/a.txt", "newer"}});
    auto load = content.assets.LoadInBackground("ui");
    // A second request while the first is under way joins it and does not read the bundle twice.
    CHECK(content.assets.LoadInBackground("ui") == load);
    CHECK_FALSE(content.assets.IsLoaded("ui"));
    while (!load->isDone) content.world.Frame(0.01f);
    CHECK(load->progress == 1);
    CHECK_FALSE(load->failed);
    CHECK(content.assets.Get<TextAsset>("ui/a")->text.size() == 100000);
    CHECK(content.assets.LoadInBackground("ui")->isDone);

    // From here on a load is done after a single frame, so no loop has to wait for it.
    content.assets.FinishLoadsEachFrame(true);
    auto missing = content.assets.LoadInBackground("later");
    content.world.Frame(0.01f);
    CHECK(missing->isDone);
    CHECK(missing->failed);
    CHECK(missing->error == "there is no bundle 'later'");
    content.Write("later/b.txt", "b");
    auto again = content.assets.LoadInBackground("later");
    // Loading at once also completes the load that is already running, so whoever holds that one
    // sees it done and not failed.
    CHECK(content.assets.LoadNow("later"));   // somebody cannot wait
    CHECK(again->isDone);
    CHECK_FALSE(again->failed);
    CHECK(content.assets.Get<TextAsset>("later/b")->text == "b");

    content.assets.Unload("ui");   // loose files in a later place win
    content.assets.LookIn(content.folder / "loose");
    content.assets.LoadNow("ui");
    CHECK(content.assets.Get<TextAsset>("ui/a")->text == "newer");
}
