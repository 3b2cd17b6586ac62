#include "engine/graphics/Screen.h"
#include "game/match3/view/FieldCamera.h"
#include "game/match3/view/SimpleBezierMatch3FlyAnimation.h"
#include "game/match3/view/SpriteFlyAnimation.h"
#include "tests/game/match3/Level.h"

// A board with its camera, which lifts it out of its hiding place.
struct SeenLevel : Level {
    FieldCamera* view;
    explicit SeenLevel(const std::string& rows) : Level(rows) {
        SceneObject* camera = NewObject("Camera");
        camera->Add<Camera>()->isMain = true;
        view = camera->Add<FieldCamera>();
        view->target = session->object;
        Frame();
    }
    float Height() const { return session->object->Position().y; }
};

TEST_CASE("the view fits the board, whatever the phone") {
    struct Row {
        int width, height;
        Vec2 screen;
        float MaxFOV, size;
    };
    for (const Row& row :
         {Row{7, 9, {1080, 1920}, 5, 5}, Row{7, 9, {1080, 1920}, 9, 7.4667f}, Row{9, 9, {1920, 1080}, 5, 4.23f},
          Row{3, 3, {1920, 1080}, 5, 2}, Row{9, 9, {1080, 2400}, 5, 7.4667f}}) {
        CAPTURE(row.width);
        std::string rows;
        for (int y = 0; y < row.height; ++y) rows += std::string(static_cast<size_t>(row.width), '.') + "\n";
        SeenLevel level(rows);
        level.world.Part<Screen>().SetSize(row.screen);
        level.view->MaxFOV = row.MaxFOV;
        level.view->InitField();
        CHECK(level.view->Camera()->size == doctest::Approx(row.size).epsilon(0.001));
        CHECK(level.Height() <= -10);
        level.world.Part<Screen>().SetSize({1000, 1000});   // it is turned
        CHECK(level.view->Camera()->size <= 5.4f);
    }
}

TEST_CASE("a small board is drawn larger, and none covers the bars") {
    struct Row {
        int width, height;
        Vec2 screen;
        float partOfWidth, partOfHeight;   // that the board takes
    };
    for (const Row& row : {Row{9, 9, {1080, 1920}, 0.976f, 0.549f}, Row{8, 8, {1080, 1920}, 0.976f, 0.549f}, Row{6, 6, {1080, 1920}, 0.976f, 0.549f},
                           Row{7, 9, {1080, 1920}, 0.816f, 0.58f}, Row{9, 9, {1080, 2400}, 0.976f, 0.439f}, Row{9, 9, {1536, 2048}, 0.773f, 0.58f},
                           Row{9, 9, {1920, 1080}, 0.549f, 0.976f}, Row{6, 6, {1920, 1080}, 0.492f, 0.874f}, Row{9, 6, {1920, 1080}, 0.57f, 0.697f}}) {
        CAPTURE(row.width);
        CAPTURE(row.screen.x);
        std::string rows;
        for (int y = 0; y < row.height; ++y) rows += std::string(static_cast<size_t>(row.width), '.') + "\n";
        SeenLevel level(rows);
        level.view->roomUpright = {0.976f, 0.58f};
        level.view->roomLying = {0.57f, 0.976f};
        level.world.Part<Screen>().SetSize(row.screen);
        level.view->InitField();
        const float size = level.view->Camera()->size;
        const Vec2 half = level.view->HalfBoard();
        CHECK(half.x / (size * row.screen.x / row.screen.y) == doctest::Approx(row.partOfWidth).epsilon(0.002));
        CHECK(half.y / size == doctest::Approx(row.partOfHeight).epsilon(0.002));
    }
}

TEST_CASE("the board slides in and out, and the last wish counts") {
    SeenLevel level("ABC");
    FieldCamera& view = *level.view;
    view.InitField();
    view.ShowField();
    level.world.RunFor(0.2f);
    CHECK_FALSE(view.IsFieldShown);
    view.ShowField();
    level.world.RunFor(0.2f);
    CHECK(view.IsFieldShown);
    CHECK(level.Height() == 0);

    view.HideField();
    level.world.RunFor(0.1f);
    view.ShowField();
    view.HideField();
    level.world.clock.SetScale(0);   // the game rests, the board still leaves
    level.world.RunFor(2);
    CHECK_FALSE(view.IsFieldShown);
    CHECK(level.Height() == doctest::Approx(-10).epsilon(0.01));
    level.world.clock.SetScale(1);

    level.session->ContinueSession();   // brings it in, and is broken off
    level.Frame();
    level.session->EndSession();
    view.ShowField();
    level.world.RunFor(1);
    CHECK(view.IsFieldShown);
}

template <class Kind, class Send>
static void CheckFlight(Vec3 target, float shortest, float longest, Send&& send) {
    auto* flying = NewObject("Flying")->Add<Kind>();
    if constexpr (requires { flying->_transform; }) flying->_transform = flying->object;
    float seconds = send(*flying, target);
    CHECK(seconds >= shortest);
    CHECK(seconds <= longest);
    World::Current().RunFor(seconds + 0.02f);
    CHECK(flying->object->Position() == target);
}

TEST_CASE("what flies says when it is there, and is there then") {
    Level level("A");
    auto& animation = *AnimationAssistant::main.Get();
    SceneObject* coin = NewObject("Coin");
    float seconds = animation.CollectCoinFlyTo(coin, {4, 0, 0}, {0, 1, 0}, 8);
    CHECK(seconds >= 0.6f + 0.4f);
    CHECK(seconds <= 0.6f + 0.5f);
    level.world.RunFor(seconds - 0.2f);
    CHECK_FALSE(coin->Position() == Vec3(4, 0, 0));
    level.world.RunFor(0.22f);
    CHECK(coin->Position() == Vec3(4, 0, 0));
    CHECK(coin->LocalScale() == Vec3(0.9f, 0.9f, 0.9f));
    CHECK(animation.NewRainbowFlyTo(coin, {4, 6, 0}, 0.9f, 0.8f, 12) == doctest::Approx(0.5));

    auto straight = [](FlyAnimation& flying, Vec3 target) { return flying.FlyTo(target, 1, 1); };
    CheckFlight<SpriteFlyAnimation>({0, 8, 0}, 1.4f, 1.61f, straight);
    CheckFlight<ParticlesFlyAnimation>({}, 0.6f, 0.61f, straight);
    CheckFlight<SimpleBezierMatch3FlyAnimation>({0, 3, 0}, 1.5f, 1.5f, [](auto& flying, Vec3 target) {
        return flying.FlyTo(target, Vec3(2, 2, 0), 1, 1.5f, 1);
    });
}
