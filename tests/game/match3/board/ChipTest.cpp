/*
 * Follows single chips through their life on small boards: falling and landing, being collected or
 * destroyed, being carried by a routine, matching and being touched. The tests move a chip or ask
 * it to go, let frames pass, and read both the chip and the session's counters of busy work, which
 * must come back to zero or the board would go on waiting. Small types declared here listen in and
 * note what they are told, so that the order and number of calls can be checked.
 */
#include "engine/base/Describe.h"
#include "game/match3/board/ChipBehaviour.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/IBoardStep.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/input/SwapExtension.h"
#include "tests/game/match3/Board.h"

using Match3Engine::Core::EventSystem::EventManager;

namespace {

// A goal that takes every cherry.
struct CherryGoal : LevelLogic {
    std::vector<std::string> effects;
    // True takes the chip for the goal; false leaves it to burst, as the apple does in the test
    // below.
    bool Collect(const CollectItemData& data) override {
        if (data.id != 0) return false;
        effects.push_back(data.prefabName);
        return true;
    }
};
struct Grass : Component, IJellyEventHandler {
    std::vector<Slot*> told;
    void OnChipDestroy(Slot* slot) override { told.push_back(slot); }
};

// Something that moves among the chips without being one.
struct Bee : ChipBehaviour, IBoardStep {
    float flown = 0;
    Chip* GetChip() const override { return nullptr; }
    void Step(float seconds) override { flown += seconds; }
    // Registers with the board as soon as it is created, so FieldAssistant::main must exist by
    // then: the test makes its Board first.
    void WhenCreated() override {
        ChipBehaviour::WhenCreated();
        FieldAssistant::main->StepWithBoard(this);
    }
};

}   // namespace
DESCRIBE(CherryGoal) { type.Base<LevelLogic>(); }
DESCRIBE(Grass) { type.Base<Component>(); }
DESCRIBE(Bee) { type.Base<Component>(); }

TEST_CASE("a chip speeds up on its way, goes straight or across corners, and counts as busy until it lands") {
    Board board("A");
    Chip* chip = board.At(0, 0);
    for (Vec3 from : {Vec3(0, 7), Vec3(-0.7f, 0.7f), Vec3(0.3f, 1.1f)}) {
        CAPTURE(from.x);
        chip->object->SetLocalPosition(from);
        int id = chip->movementID;
        board.Frame();
        CHECK(chip->move);
        // A fall starts at 2 and gains 25 a second: after one frame of 1/60 second it is about
        // 2.42.
        CHECK(chip->Velocity() == doctest::Approx(2 + 25 / 60.f));
        CHECK(board.session->gravity == 1);
        Vec3 step = chip->object->LocalPosition() - from;
        // Off to the side a chip goes at 45 degrees, with equal steps in x and y; straight above
        // its cell it keeps its x.
        CHECK(std::abs(step.x) == doctest::Approx(from.x == 0 ? 0 : std::abs(step.y)));
        float fastest = 0;
        while (chip->move) {
            board.Frame();
            fastest = std::max(fastest, chip->Velocity());
        }
        CHECK(fastest <= 18);
        // Going from 2 to 18 at 25 a second takes (18 * 18 - 2 * 2) / 50 = 6.4 of height, so the
        // fall from 7 reaches the limit and the two shorter ones do not.
        CHECK((fastest == 18) == (from.y == 7));
        CHECK(chip->object->LocalPosition().x == 0);
        CHECK(chip->object->LocalPosition().y == 0);
        CHECK(chip->movementID > id);
        CHECK(board.session->gravity == 0);
    }
    chip->object->SetLocalPosition({0, 5});
    board.Frame();
    chip->object->SetActive(false);   // nobody waits for a hidden chip
    CHECK(board.session->gravity == 0);
    chip->object->SetActive(true);
    board.Frame();
    CHECK(board.session->gravity == 1);
    chip->HideChip();
    board.Frame();
    CHECK(board.session->gravity == 0);
}

TEST_CASE("a chip that is asked to go counts for a goal or bursts, and the grass below hears of it") {
    Board board("ABC");
    auto* goal = NewObject("Goal")->Add<CherryGoal>();
    SessionAssistant::logic = goal;
    auto* grass = NewObject("Grass")->Add<Grass>();
    EventManager::AddHandler(grass);

    Ref<Chip> cherry = board.At(0, 0), apple = board.At(1, 0);
    cherry->DestroyChip(true);
    apple->DestroyChip(true);
    apple->DestroyChip(true);   // once is enough
    // The collected cherry does not hold the matching counter; the apple holds it once, although
    // it was asked twice.
    CHECK(board.session->matching == 1);
    CHECK(apple->matching);
    board.Frame();
    CHECK_FALSE(cherry);
    CHECK(apple);
    board.Settle();
    CHECK_FALSE(apple);
    CHECK(board.Rows() == "--C");
    CHECK(board.session->matching == 0);
    CHECK(goal->effects == std::vector<std::string>{"SimpleChipCollectEffect_0"});
    CHECK(grass->told == std::vector{board.Cell(0, 0), board.Cell(1, 0)});

    Ref<Chip> locked = board.At(2, 0);
    locked->SetLockDestroy(true);
    CHECK_FALSE(locked->OnMatch());
    board.Settle();
    CHECK(locked);
    locked->SetLockDestroy(false);
    CHECK(locked->OnMatch());
    board.Settle();
    CHECK_FALSE(locked);
}

TEST_CASE("what a chip held is let go when it is torn away in the middle, and old holds do not touch a new level") {
    Board board("AB");
    board.At(0, 0)->DestroyChip(true);
    board.At(1, 0)->Animating(true);
    board.At(1, 0)->Animating(true);
    CHECK(board.session->matching == 1);
    CHECK(board.session->animate == 1);
    auto old = board.session->Hold(Busy::Processing);
    DestroyNow(board.At(0, 0)->object);
    DestroyNow(board.At(1, 0)->object);
    CHECK(board.session->CanIWait());
    SessionAssistant::Reset();
    auto young = board.session->Hold(Busy::Processing);
    // Reset began a new count. If the old hold still reached it, this release would bring
    // processing from 1 to 0 while young is held.
    old.Release();
    CHECK(board.session->processing == 1);
}

TEST_CASE("a chip that a routine carries goes its way, and home when the routine ends") {
    Board board("A");
    Chip* chip = board.At(0, 0);
    {
        auto carried = chip->swappingAnim.Hold();
        auto twice = chip->swappingAnim.Hold();
        twice.Release();   // others may hold it, too
        chip->object->SetLocalPosition({0, 2});
        board.world.RunFor(0.5f);
        CHECK(chip->object->LocalPosition() == Vec3(0, 2));
        CHECK(board.session->gravity == 0);
    }
    board.Settle();
    CHECK(chip->object->LocalPosition() == Vec3());
}

TEST_CASE("a chip that nobody can end stays, and can be asked again") {
    Board board("-");
    Chip* stone = board.field->GetNewEmptyChip(0, 0, {});
    // The second round shows that the first request left nothing behind.
    for (int i = 0; i < 2; ++i) {
        stone->DoExplode(Interact::Explosion::Fire);
        board.Frame();
        CHECK_FALSE(stone->destroing);
    }
}

TEST_CASE("what flies among the chips has the board's time, and a place on its lists, for as long as it lives") {
    Board board("A");
    auto* bee = NewObject("Bee")->Add<Bee>();
    board.Frame(0.5f);
    CHECK(bee->flown == doctest::Approx(0.5f));
    CHECK(board.field->GetCachedItems<Bee>() == std::vector{bee});
    DestroyNow(bee->object);
    board.Frame();
    CHECK(board.field->GetCachedItems<Bee>().empty());
}

TEST_CASE("while something falls, only chips that nothing can fall beside may be in a line") {
    Board board("ABC\nABC");
    board.Cell(2, 1)->SetChip(nullptr);   // a gap beside the upper B
    board.Frame();
    // Held by hand, so the session counts as falling for as long as the test needs it, whatever
    // the chips do.
    auto falling = board.session->Hold(Busy::Gravity);
    for (auto& chip : board.field->allChips)
        CHECK_FALSE(chip->IsMatcheble());   // made where they are, they never came to rest
    for (int x : {0, 1}) {
        // Lifted a little, the chip has to land, and the loop waits until neither movement nor
        // speed is left.
        board.At(x, 1)->object->SetLocalPosition({0, 0.1f});
        while (board.At(x, 1)->move || board.At(x, 1)->Velocity() != 0) board.Frame();
    }
    CHECK(board.At(0, 1)->IsMatcheble());
    // B has the gap at 2,1 right beside it, while A has B between itself and the gap. A running
    // swap lifts this rule for B, but a match lock refuses even A, which could match a moment ago.
    CHECK_FALSE(board.At(1, 1)->IsMatcheble());
    board.At(1, 1)->swapping = true;
    CHECK(board.At(1, 1)->IsMatcheble());
    board.At(0, 1)->SetLockMatch(true);
    CHECK_FALSE(board.At(0, 1)->IsMatcheble());
    falling.Release();
    CHECK(board.At(0, 0)->IsMatcheble());
}

TEST_CASE("only a chip that stands in its cell can be touched") {
    // Each call adds a word, so the string shows what was touched and in which order. Overriding
    // one overload hides the others of that name, hence the using lines.
    struct Finger : IHandlerVisitor {
        using IHandlerVisitor::OnClick;
        using IHandlerVisitor::OnSwap;
        std::string touched;
        void OnClick(Chip*) override { touched += "chip "; }
        void OnClick(Slot*) override { touched += "slot "; }
        void OnClick(Block*) override { touched += "block "; }
        void OnSwap(Chip*, Side side) override { touched += side == Side::Left ? "left " : "? "; }
    } finger;
    Board board("A-#");
    for (int x : {0, 1, 2}) board.Cell(x, 0)->OnPointerClick(finger);
    board.Cell(0, 0)->OnPointerSwap(finger, Side::Left);
    CHECK(finger.touched == "chip slot block left ");
    // A hundredth off its place is enough: click and swap add nothing to the string. SwapUnlocked
    // notices it a frame later, when the chip is on its way, while the cell itself stays free.
    board.At(0, 0)->object->SetLocalPosition({0.01f, 0});
    board.Cell(0, 0)->OnPointerClick(finger);
    board.Cell(0, 0)->OnPointerSwap(finger, Side::Left);
    CHECK(finger.touched == "chip slot block left ");
    CHECK(SwapExtension::SwapUnlocked(*board.At(0, 0)));
    board.Frame();
    CHECK_FALSE(SwapExtension::SwapUnlocked(*board.At(0, 0)));
    CHECK(SwapExtension::SwapUnlocked(*board.Cell(0, 0)));
    CHECK_FALSE(SwapExtension::SwapUnlocked(*board.Cell(2, 0)));
}

TEST_CASE("a push moves a chip aside, and it comes back by itself") {
    Board board("A");
    Chip* chip = board.At(0, 0);
    CHECK(chip->PlayImpulse({1, 0}, 0.5f, 0.25f) == 0.25f);
    board.world.RunFor(0.2f);
    // After 0.2 of the 0.25 seconds the chip is more than 0.4 of the full 0.5 aside. move stays
    // false, so a push does not count as falling.
    CHECK(chip->object->LocalPosition().x > 0.4f);
    CHECK_FALSE(chip->move);
    board.Settle();
    board.world.RunFor(0.5f);
    CHECK(board.IsAtRest());
}
