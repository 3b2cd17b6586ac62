#include "engine/graphics/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/UICanvas.h"
#include "engine/ui/UIImage.h"
#include "game/match3/input/DefaultHandlerVisitor.h"
#include "game/match3/input/HammerBoosterHandlerVisitor.h"
#include "game/match3/input/LockInputHandlerVisitor.h"
#include "tests/game/match3/Level.h"

// A level that fingers play.
struct TouchedLevel : Level {
    Camera* camera = NewObject("Camera")->Add<Camera>();

    explicit TouchedLevel(const std::string& rows) : Level(rows) {
        camera->isMain = true;
        camera->object->SetPosition({0, 0, -10});
        ControlAssistant::main->controlCamera = camera;
    }
    void Touch(TouchPhase phase, Vec2 place) {
        world.Part<Input>().Inject(InputEvent::Touch(phase, camera->ToScreen(place)));
        Frame();
    }
    Vec2 Middle(int x, int y) const { return Cell(x, y)->object->Position(); }
    void Drag(Vec2 from, Vec2 way) {
        Touch(TouchPhase::Began, from);
        for (float part : {0.5f, 1.f, 1.2f}) Touch(TouchPhase::Moved, from + way * part);
        Touch(TouchPhase::Ended, from + way * 1.2f);
    }
    void TapAt(int x, int y) {
        Touch(TouchPhase::Began, Middle(x, y));
        Touch(TouchPhase::Ended, Middle(x, y));
    }
    bool IsSelected(int x, int y) const { return Cell(x, y)->slotIllumination->object->IsActive(); }
};

TEST_CASE("a finger that goes half a unit swaps once, to the side that it goes to") {
    struct Row {
        Vec2 way;
        const char* swapped;
    };
    for (const Row& row : {Row{{0.4f, 0.1f}, ""}, Row{{0.45f, -0.45f}, "56"}, Row{{0.1f, 0.6f}, "58"},
                           Row{{0.1f, -0.6f}, "52"}, Row{{-0.6f, 0.2f}, "54"}, Row{{2, 0}, "56"}}) {
        CAPTURE(row.way.x);
        TouchedLevel level("ABC\nDEA\nBCD");
        std::string swapped;
        AnimationAssistant::main->SwapChecker = [&](Chip& chip, Chip& other) {   // 0 is at the lower left
            for (Chip* each : {&chip, &other})
                if (swapped.size() < 2) swapped += static_cast<char>('1' + each->X() + 3 * each->Y());
            return true;
        };
        level.Drag(level.Middle(1, 1), row.way);
        CHECK(swapped == row.swapped);
    }
}

TEST_CASE("taps choose a fruit, swap it with its neighbour, or choose another one") {
    TouchedLevel level("ABCDE");
    level.TapAt(1, 0);
    CHECK(level.IsSelected(1, 0));
    level.TapAt(3, 0);   // no neighbour
    CHECK_FALSE(level.IsSelected(1, 0));
    CHECK(level.IsSelected(3, 0));
    level.TapAt(3, 0);
    CHECK_FALSE(level.IsSelected(3, 0));
    CHECK(level.Events() == 1);
    level.TapAt(3, 0);
    level.TapAt(4, 0);
    CHECK(level.session->animate == 1);
    level.Rest();
    CHECK(level.Events() == 2);
    CHECK_FALSE(level.IsSelected(4, 0));

    level.Touch(TouchPhase::Began, level.Middle(0, 0));   // let go elsewhere: no tap
    level.Touch(TouchPhase::Ended, level.Middle(1, 0));
    CHECK_FALSE(level.IsSelected(0, 0));
}

TEST_CASE("windows and locks keep touches from the board") {
    TouchedLevel level("ABCDE");
    auto* canvas = NewObject("Canvas")->Add<UICanvas>();
    auto* window = NewObject("Window", canvas->object)->Add<UIImage>();
    window->Get<UIRect>()->SetSize({5000, 5000});
    level.Frame();
    level.TapAt(1, 0);
    CHECK_FALSE(level.IsSelected(1, 0));
    canvas->object->SetActive(false);

    for (int i = 0; i < 2; ++i) ControlAssistant::LockInput();
    ControlAssistant::UnlockInput();
    level.TapAt(1, 0);
    CHECK_FALSE(level.IsSelected(1, 0));
    ControlAssistant::main->SetVisitor(HammerBoosterHandlerVisitor::GetInstance());
    CHECK(&Level::Mode() == &LockInputHandlerVisitor::GetInstance());
    for (int i = 0; i < 2; ++i) ControlAssistant::UnlockInput();   // one too many does no harm
    ControlAssistant::LockInput();
    CHECK(ControlAssistant::IsInputLocked());
    {
        InputLock old;
        ControlAssistant::UnlockAllInput();
        ControlAssistant::LockInput();
    }
    CHECK(ControlAssistant::IsInputLocked());   // what was locked later stays so
    ControlAssistant::UnlockAllInput();
    level.TapAt(1, 0);
    CHECK(level.IsSelected(1, 0));
}

TEST_CASE("two taps set a bomb off, but not while something moves; a tapped rocket flies where the next tap is") {
    TouchedLevel level("AB0BA\nCDECD");
    level.TapAt(2, 1);
    {
        auto busy = level.session->Hold(Busy::Animate);
        level.TapAt(2, 1);
        CHECK(level.Moves() == 50);
    }
    for (int i = 0; i < 2; ++i) level.TapAt(2, 1);
    CHECK(level.Moves() == 49);
    level.Rest();
    CHECK(level.Rows().find('0') == std::string::npos);

    TouchedLevel rocket("ABC\n^DE\nBAD");
    rocket.HoldFruit();
    rocket.TapAt(0, 1);
    CHECK(rocket.IsSelected(0, 1));
    rocket.TapAt(1, 0);   // neither in its row nor in its column
    CHECK_FALSE(rocket.IsSelected(0, 1));
    CHECK(rocket.Moves() == 50);
    rocket.TapAt(0, 1);
    rocket.TapAt(2, 1);
    rocket.Rest();
    CHECK(rocket.Rows().substr(4, 3) == "---");
    CHECK(rocket.Moves() == 49);
    CHECK(&Level::Mode() == &DefaultHandlerVisitor::GetInstance());
}

TEST_CASE("what no blow harms shakes its head, and the trowel stays in the hand") {
    using Piece = Match3Engine::Constants;
    const std::vector<CellSign> signs{With('d', {.fruit = Piece::BidirectionalDrill, .lawnmowerDirection = 2, .lawnmowerBottleCount = 3, .lawnmowerTargetColor = 0}),
                                      With('b', {.fruit = Piece::ColorBottle, .bottleCapacity = 3, .bottleTargetColors = "1"}),
                                      With('m', {.id = Piece::Lawnmower, .lawnmowerDirection = 2, .lawnmowerBottleCount = 3, .lawnmowerTargetColor = 0, .lawnmowerSpeed = 5}),
                                      With('^', {.bombPower = 41}), With('j', {.id = Piece::GsChipType::Juice}), With('u', {.id = Piece::IceMushroom}), With('h', {.id = Piece::SantaHat})};
    Level level("dbmjuh^\nAABACDE", signs);
    auto& hammer = HammerBoosterHandlerVisitor::GetInstance();
    ControlAssistant::main->SetVisitor(hammer);
    for (int x = 0; x < 7; ++x) {
        CAPTURE(x);
        const Slot& cell = *level.Cell(x, 1);
        const SceneObject& piece = cell.GetBlock() ? *cell.GetBlock()->object : *cell.GetChip()->artRoot;
        const Vec3 place = piece.LocalPosition();
        level.Tap(x, 1);
        level.world.RunFor(0.05f);
        CHECK(piece.LocalPosition().x != place.x);
        level.world.RunFor(1);
        CHECK(piece.LocalPosition() == place);
        CHECK(&Level::Mode() == &hammer);
    }

    for (char late : std::string("mjuh^")) {   // it falls below the trowel, which was meant for a fruit
        CAPTURE(late);
        Level other(std::string{late} + "\nA", signs);
        ControlAssistant::main->SetVisitor(HammerBoosterHandlerVisitor::GetInstance());
        other.Tap(0, 0);
        other.Clear(0, 0);
        other.world.RunFor(2);
        CHECK(other.Rows() == std::string("-\n") + late);
        CHECK_FALSE(other.logic->IsFirstMoveMaked);
    }
}

TEST_CASE("the trowel takes what it hits without a move, and stays armed where it cannot dig") {
    Level level("ABAAB\nBAB*A");
    level.HoldFruit();
    auto& hammer = HammerBoosterHandlerVisitor::GetInstance();
    ControlAssistant::main->SetVisitor(hammer);
    level.Tap(0, 0);
    level.Tap(1, 0);   // it is still busy with the first
    level.world.RunFor(1);
    CHECK(&Level::Mode() == &DefaultHandlerVisitor::GetInstance());
    level.world.RunFor(1);
    CHECK(level.Rows() == "ABAAB\n-AB*A");
    CHECK(level.Moves() == 50);
    CHECK(level.logic->IsFirstMoveMaked);

    ControlAssistant::main->SetVisitor(hammer);
    level.Tap(3, 0);   // a rainbow takes the commonest fruit
    level.world.RunFor(1);
    level.Rest();
    CHECK(level.Rows() == "-B--B\n--B--");

    Level late("ABAAB\nBAB*A");
    ControlAssistant::main->SetVisitor(HammerBoosterHandlerVisitor::GetInstance());
    late.Tap(3, 0);
    late.Clear(3, 0);   // before the trowel is there
    late.world.RunFor(1);
    CHECK(&Level::Mode() == &DefaultHandlerVisitor::GetInstance());
    CHECK_FALSE(late.logic->IsFirstMoveMaked);
}
