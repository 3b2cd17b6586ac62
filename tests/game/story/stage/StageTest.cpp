#include "game/quests/QuestSystem.h"
#include "game/start/GameController.h"
#include "game/story/cutscenes/ActionManager.h"
#include "game/story/stage/GuestBookPage.h"
#include "tests/game/story/people/ParkPeople.h"

TEST_CASE("the sky stays as a scene has left it, whether the player watched or skipped it") {
    for (bool skipped : {false, true}) {
        CAPTURE(skipped);
        ParkPeople park({
            {"characters/sky/plays.json", R"({"type": "ThingAnimations", "flows": true})"},
            {"characters/sky/evening.json", R"({"type": "Clip", "length": 2, "tracks": {"scale": [[0, 3]]}})"},
            {"characters/sky/night.json", R"({"type": "Clip", "length": 1, "tracks": {"scale": [[0, 5]]}})"},
            {"characters/sky.json", R"({"type": "Template", "components": [{"type": "AnimationObject", "ObjectName": "sky"},
                {"type": "CharacterAnimatorController", "skipRateInvisible": 0}, {"type": "StateMachine", "graph": "sky/plays", "enabled": false}]})"},
            {"settings/ActionsScriptableObjects/scene.json", R"({"type": "QuestObject", "stage": [{"type": "ActionStageNode", "action": [
                {"type": "AnimationNode", "CharacterName": "sky", "Animation": "evening"}, {"type": "AnimationNode", "CharacterName": "sky", "Animation": "night"}]}]})"},
        });
        SceneObject* sky = Clone(park.assets.Get<SceneObject>("characters/sky"));
        auto& manager = *ActionManager::CreateInstance(true);
        REQUIRE(manager.ReadFromAsset("scene", nullptr, false));
        manager.DoStart();
        const auto isOver = [&] { return !manager.IsRunning; };
        if (skipped) {
            park.SecondsUntil(isOver, 0.5f);
            CHECK(sky->LocalScale().x < 2);   // it flows there
            manager.DoForceComplete();
            CHECK(sky->LocalScale().x == 5);
        } else {
            CHECK(park.SecondsUntil(isOver) == doctest::Approx(3).epsilon(0.05));
        }
        park.world.Frame(1);
        CHECK(sky->LocalScale().x == 5);
    }
}

TEST_CASE("the guest book's page has the prints of all finished quests, and the new one comes last") {
    ParkPeople park({{"characters/page.json", R"({"type": "Template", "rect": {"size": [1080, 1920]},
        "components": [{"type": "GuestBookPage", "book": "Book", "leaf": "Book/Leaf", "places": "Book/Leaf/Places", "prints": ["Book/Leaf/One", "Book/Leaf/Two", "Book/Leaf/Three"],
                        "pages": [{"prints": [{"name": "zebra", "quest": "Gate"}, {"name": "panda", "quest": "Desk"}, {"name": "chick", "quest": "Bed"}]}]}],
        "children": [{"name": "Book", "active": false, "rect": {"size": [940, 1120]}, "components": [{"type": "UIImage"}], "children": [
            {"name": "Leaf", "rect": {}, "components": [{"type": "UIImage"}], "children": [{"name": "Places", "rect": {}, "components": [{"type": "UIImage"}]},
                {"name": "One", "rect": {}, "components": [{"type": "UIImage"}]}, {"name": "Two", "rect": {}, "components": [{"type": "UIImage"}]}, {"name": "Three", "rect": {}, "components": [{"type": "UIImage"}]}]}]}]})"}});
    auto& tale = *Quests::QuestSystem::CreateInstance(true);
    REQUIRE(tale.ReadXml("<quests><mainstory><chapter id='c'><day><quest id='Gate' questsOnStart='' questsOnFinish=''/><quest id='Desk' questsOnStart='' questsOnFinish=''/><quest id='Bed' questsOnStart='' questsOnFinish=''/></day></chapter></mainstory></quests>"));
    for (const char* done : {"Gate", "Bed"}) tale.GetQuestByName(done)->Status = Quests::Quest::State::Complete;
    auto& page = *Clone(park.assets.Get<SceneObject>("characters/page"))->Get<GuestBookPage>();
    auto shown = [&] {
        std::string names;
        for (auto& print : page.prints)
            if (print->object->IsActiveInScene()) names += print->object->name + " ";
        return names;
    };
    page.PlayAnimation("chick", 0, 1, false);   // the quest is finished by the time its last scene plays
    CHECK_FALSE(page.isSetAnimationEnd);
    park.SecondsUntil([] { return false; }, 0.7f);
    CHECK(shown() == "One ");
    park.SecondsUntil([] { return false; }, 0.4f);
    CHECK(shown() == "One Three ");
    CHECK(park.SecondsUntil([&] { return page.isSetAnimationEnd; }, 5) < 4);
    CHECK(shown().empty());

    page.PlayAnimation("panda", 0, 1, false);
    page.SkipAnimation("panda");
    CHECK(page.isSetAnimationEnd);
    CHECK(shown().empty());
}
