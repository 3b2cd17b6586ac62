#include "engine/animation/StateMachine.h"
#include "engine/graphics/Camera.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/hud/UILevelProgressPanel.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/view/LevelPlace.h"
#include "game/match3/view/LevelScenery.h"
#include "tests/game/match3/LevelScreens.h"

static LevelPlace* ShownPlace() { return LevelScenery::Instance()->object->GetBelow<LevelPlace>(); }

TEST_CASE("a level is played at its place, and takes it along when it ends") {
    LevelScreens level;
    SceneObject* seat = LevelScenery::Instance()->seat;
    REQUIRE(ShownPlace());
    CHECK(seat->Children().size() == 1);
    CHECK(level.assets.IsLoaded("place_pond"));

    LevelLoadController::EnterLevel(2);   // the same one
    level.world.RunFor(0.2f);
    CHECK(level.assets.IsLoaded("place_pond"));
    LevelLoadController::EnterLevel(11);
    level.world.RunFor(0.2f);
    CHECK_FALSE(level.assets.IsLoaded("place_pond"));
    CHECK(level.assets.IsLoaded("place_farm"));
    CHECK(ShownPlace());
    CHECK(seat->Children().size() == 1);

    level.world.scenes.Unload("Match3Scene");
    level.world.RunFor(0.2f);
    CHECK_FALSE(level.assets.IsLoaded("place_farm"));
    CHECK(level.heard == "");
}

TEST_CASE("the animal of the place looks at bombs and is glad about a win") {
    LevelScreens level;
    StateMachine& animal = *level.Hud().ProgressPanel->AnimatedAnimalObject;
    auto hears = [&](int radius) {
        FieldAssistant::main->AddPowerup(2, 2, radius)->DestroyChip(true);
        level.world.RunFor(0.3f);
        return std::string(animal.StateName());
    };
    CHECK(animal.StateName() == "Rest");
    CHECK(hears(0) == "Look");
    level.world.RunFor(2);
    CHECK(hears(2) == "Hop");
    SessionAssistant::logic->ForceFinish();
    level.world.RunFor(0.1f);
    CHECK(animal.StateName() == "Glad");
}

TEST_CASE("the scenery fills every screen, and no cloud lies behind a bar") {
    LevelScreens level;
    SceneObject* place = ShownPlace()->object;
    struct Row {
        Vec2 screen;
        bool hasRoomForClouds;
    };
    for (auto [screen, hasRoomForClouds] : {Row{{1080, 1920}, true}, Row{{1080, 2400}, true}, Row{{1536, 2048}, false}, Row{{1920, 1080}, false}}) {
        CAPTURE(screen.x / screen.y);
        level.world.Part<Screen>().SetSize(screen);
        level.world.RunFor(0.1f);
        const Rect seen = FieldCamera::Instance()->Camera()->SeenArea();
        CHECK(Vec2(place->Child("LeftFront")->Position()) == Vec2(seen.x, seen.y));
        CHECK(Vec2(place->Child("RightFront")->Position()) == Vec2(seen.x + seen.width, seen.y));
        const Rect sky = place->Child("Backdrop")->Get<Renderer>()->Bounds();
        CHECK(sky.width >= seen.width * 0.999f);
        CHECK(sky.height >= seen.height * 0.999f);
        CHECK(place->Child("Cloud")->IsActive() == hasRoomForClouds);
    }
}
