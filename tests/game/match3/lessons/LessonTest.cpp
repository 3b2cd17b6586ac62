/*
 * Plays lessons on a real level and checks what they allow, show and leave behind. Lesson puts a
 * teacher on the session's object, Give starts a lesson from a list of steps, and Drag acts only
 * where the slot's collider lets touches through, as a lesson closes cells by switching colliders
 * off. Time passes only in world.RunFor, so each check depends on the seconds run before it.
 * CheckBoardIsFree then looks at the shared state that a lesson may hold: locks, the swap checker,
 * hints, the matching count, the pause button and the colliders. The last tests need less: the
 * mask's shape and the choice of a lesson.
 */
#include "engine/ui/UIToggle.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/lessons/FUESettings.h"
#include "game/match3/lessons/HudActions.h"
#include "game/match3/lessons/Match3FUEController.h"
#include "game/match3/lessons/PowerupActions.h"
#include "game/match3/lessons/ShowItemsActions.h"
#include "game/match3/lessons/SlotActions.h"
#include "game/match3/lessons/UIMatch3FUEWindow.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/player/FUEData.h"
#include "game/save/SaveUserData.h"
#include "game/ui/motion/UITweenMoveAnimation.h"
#include "tests/game/match3/LevelScreens.h"

using Teacher = Match3Engine::FUEController;

// Level 1, whose cherry at 3, 3 makes a line when it steps down.
struct Lesson : LevelScreens {
    FUEMechanic mechanic;
    Teacher* teacher = SessionAssistant::main->object->Add<Teacher>();
    UIMatch3FUEWindow* window = Window<UIMatch3FUEWindow>("Match3FUE");

    // Replaces the steps of the lesson before and starts again under the same name, "test". A
    // finished lesson is remembered by that name, so a later call in the same test needs
    // shouldRepeat to show it again. The steps are plain pointers to objects of the test, which
    // must live as long as the lesson runs. The 1.2 seconds give the window time to open.
    void Give(std::initializer_list<FUEAction*> steps, bool shouldRepeat = false) {
        mechanic.actions.assign(steps.begin(), steps.end());
        teacher->StartTutor("test", mechanic, shouldRepeat);
        world.RunFor(1.2f);
    }
    static void Drag(int x, int y, Side side) {
        Slot* slot = FieldAssistant::main->GetSlot(x, y);
        // OnPointerSwap is called directly and not through a touch, so the collider has to be
        // asked here; otherwise a drag would also work on cells that the lesson has closed.
        if (slot->Get<Collider>()->IsEnabled()) slot->OnPointerSwap(ControlAssistant::main->Visitor(), side);
    }
    bool IsRemembered() const { return Saved<FUEData>().IsFueCompleted("test"); }
    // Reads global and session state, so it needs a living session. It may also be called while a
    // lesson is still waiting for its moment, since a waiting step must not hold the board.
    void CheckBoardIsFree() const {
        CHECK_FALSE(Bomb::LockDoubleTapForBomb.Get());
        CHECK_FALSE(AnimationAssistant::main->SwapChecker);
        CHECK(SessionAssistant::main->showHint);
        CHECK(SessionAssistant::main->matching == 0);
        CHECK_FALSE(ControlAssistant::IsInputLocked());
        CHECK(Hud().PauseButton->isInteractable);
        for (auto& slot : FieldAssistant::main->allSlots) CHECK(slot->Get<Collider>()->IsEnabled());
    }
};

// The two wrong drags fail in different ways: 0, 0 has no part in the move, while 3, 3 is the
// right fruit in a wrong direction. Only the drag down to 3, 2 costs a move.
TEST_CASE("a lesson about a swap takes that swap and no other, once") {
    Lesson level;
    FUEMatchSlotsAction swap;
    swap.data.centerSlot = {3, 3}, swap.data.nearSlot = {3, 2};
    level.Give({&swap});
    const int moves = SessionAssistant::MovesCount();
    CHECK(level.window->IsWindowVisible());
    level.Drag(0, 0, Side::Top);
    level.Drag(3, 3, Side::Left);
    level.world.RunFor(1);
    CHECK(SessionAssistant::MovesCount() == moves);
    level.Drag(3, 3, Side::Bottom);
    level.world.RunFor(3);
    CHECK(SessionAssistant::MovesCount() == moves - 1);
    CHECK(level.IsRemembered());
    CHECK(level.window->IsWindowCompletelyClosed());
    level.CheckBoardIsFree();

    level.Give({&swap});
    // The lesson is remembered by now, so without shouldRepeat it does not begin; the next call
    // shows that the flag overrules this.
    CHECK_FALSE(Teacher::fueInProgress.Get());
    level.Give({&swap}, true);
    CHECK(level.window->IsWindowVisible());
    CHECK(level.heard == "");
}

TEST_CASE("where the written move makes no line, the lesson shows one that does") {
    Lesson level;
    FUEMatchSlotsAction swap;
    // These two cells are not neighbours, so the step cannot use them and has to choose a pair of
    // its own.
    swap.data.centerSlot = {0, 0}, swap.data.nearSlot = {9, 9};
    level.Give({&swap});
    const int moves = SessionAssistant::MovesCount();
    const Slot &from = *swap.centerSlot.Slot(), &to = *swap.nearSlot.Slot();
    // The pair is known only at run time, so the side is worked out from it: in the same row x
    // decides between left and right, otherwise a greater y means Top.
    level.Drag(from.x, from.y, from.y == to.y ? (to.x > from.x ? Side::Right : Side::Left) : (to.y > from.y ? Side::Top : Side::Bottom));
    level.world.RunFor(3);
    CHECK(SessionAssistant::MovesCount() == moves - 1);
    level.CheckBoardIsFree();
}

TEST_CASE("a hole lies where it was written, also when the other fruit makes the longer line") {
    Lesson level;
    FieldAssistant& board = *FieldAssistant::main.Get();
    // Puts water at 1, 2 and 4 of row 3 and below the cherry. When cherry and water change places,
    // row 3 holds water from 1 to 4, a line of four, against the three of the cherry. The hole
    // must still lie at 3, 3, the written centre.
    for (auto [x, y] : {std::pair{3, 2}, {1, 3}, {2, 3}, {4, 3}}) {
        board.GetChip(x, y)->HideChip();
        board.GetNewSimpleChip(x, y, board.GetSlot(x, y)->object->Position(), Match3Engine::Constants::Water);
    }
    FUEMatchSlotsAction swap;
    swap.data.centerSlot = {3, 3}, swap.data.nearSlot = {3, 2};
    // Once with a written size and once with none; the position must be the same for both.
    for (Vec2 size : {Vec2{300, 100}, Vec2{}}) {
        swap.data.maskProperties.size = size;
        level.Give({&swap}, true);
        CHECK(level.window->mask->maskProperties.position == Vec2(board.GetSlot(3, 3)->object->Position()));
    }
}

// The first step names a cell that is not on the board and the second a goal that is not there.
// Both must be passed within the time that Give runs, so that the third is the current one.
TEST_CASE("a step that has nothing to show is over at once") {
    Lesson level;
    FUEShowItemAtPositionAction cell;
    cell.data.slotPosition = {30, 30};
    FUETaskPanelAction goal;
    goal.data.id = 99;
    FUEMatchSlotsAction swap;
    swap.data.centerSlot = {3, 3}, swap.data.nearSlot = {3, 2};
    level.Give({&cell, &goal, &swap});
    CHECK(level.teacher->step.Get() == &swap);
    CHECK(level.window->IsWindowVisible());
}

// Each step is ended by the escape button and by stopping the teacher's routines; the energy step
// also by its own time, and the swap by destroying the teacher. Whatever a step has locked must be
// given back on each of these ways.
TEST_CASE("however a lesson ends, the board is free") {
    Lesson level;
    FUEMatchSlotsAction swap;
    FUETapBombAction tap;
    FUEChargeEnergyAction energy;
    // Short enough to run out in the four seconds further down, where the step has to end without
    // a touch.
    energy.condition.time = 2;
    FUEMovesCountAction count;
    for (FUEAction* step : std::initializer_list<FUEAction*>{&swap, &tap, &energy, &count}) {
        CAPTURE(FindType(typeid(*step))->name);
        level.Give({step}, true);
        level.window->TryCloseWindowByEscapeButton();   // refused
        level.world.RunFor(1);
        level.CheckBoardIsFree();
        CHECK_FALSE(Teacher::fueInProgress.Get());

        level.Give({step}, true);
        level.teacher->StopAllRoutines();               // the level is won meanwhile
        // No time passes between stopping and checking, so the locks must be released at once and
        // not in a later frame.
        level.CheckBoardIsFree();
    }
    level.Give({&energy}, true);
    // The step raises the matching count while it is shown, and the count must be back at 0 once
    // its time is over.
    CHECK(SessionAssistant::main->matching == 1);
    level.world.RunFor(4);                              // nobody touches anything
    level.CheckBoardIsFree();

    level.Give({&swap}, true);
    // The teacher sits on the session's own object, so the session goes with it. CheckBoardIsFree
    // would need that session; the static lock can still be read.
    DestroyNow(level.teacher->object);                  // the level is left
    CHECK_FALSE(Bomb::LockDoubleTapForBomb.Get());
}

TEST_CASE("the moves are counted up to what they are") {
    Lesson level;
    const int moves = SessionAssistant::MovesCount();
    // The panel is set 8 below the session's count, so the step has something to count. After the
    // 1.2 seconds of Give it has made up 5, and the other 3 follow in the next two seconds.
    HUDController::SetMovesCount(moves - 8);
    FUEMovesCountAction count;
    level.Give({&count});
    CHECK(HUDController::GetMovesCount() == moves - 8 + 5);
    level.world.RunFor(2);
    CHECK(HUDController::GetMovesCount() == moves);
}

TEST_CASE("who has no trowel gets one to try, who has some keeps them") {
    // The first number is what the player had, the second what he must have once the panel is
    // shown: 0 becomes 1, 3 stays 3. Each pair gets a fresh lesson and with it a fresh board.
    for (auto [had, has] : {std::pair{0, 1}, {3, 3}}) {
        Lesson level;
        level.Game().AddBooster(BoosterType::Hammer, had);
        FUEBoosterPanelAction trowel;
        level.Give({&trowel});
        level.CheckBoardIsFree();   // its panel is not there yet
        level.Hud().BoosterPanelTrans->ShowElement(UIAnimationMode::Immediate);
        level.world.RunFor(1);
        CHECK(level.Game().GetBoosterCount(BoosterType::Hammer) == has);
        level.window->CloseWindowByButton();
        level.world.RunFor(1);
        level.CheckBoardIsFree();
    }
}

TEST_CASE("a lesson about a power-up lets the player play until there is one, and shows only that") {
    Lesson level;
    // Counts the cells that still take touches. The word template is needed because slot has a
    // deduced type inside the generic lambda.
    auto touchable = [] { return std::ranges::count_if(FieldAssistant::main->allSlots, [](auto& slot) { return slot->template Get<Collider>()->IsEnabled(); }); };
    FUEUseEnergyAction energy;
    level.Give({&energy});
    level.CheckBoardIsFree();
    CHECK_FALSE(level.window->IsWindowVisible());
    FieldAssistant::main->GetNewRainbow(2, 5, FieldAssistant::main->GetSlot(2, 5)->object->Position());   // nothing above it
    level.world.RunFor(2);
    CHECK(level.window->IsWindowVisible());
    // The rainbow's cell and the one it is to be swapped with. As nothing lies above the rainbow,
    // the partner is the one below, hence Side::Bottom.
    CHECK(touchable() == 2);
    CHECK(energy.side == Side::Bottom);
    const int moves = SessionAssistant::MovesCount();
    level.Drag(2, 5, Side::Bottom);
    level.world.RunFor(4);
    CHECK(SessionAssistant::MovesCount() == moves - 1);
    level.CheckBoardIsFree();

    FUEFindBombAction bombs;
    // The assignment inside the call gives the step and the new bomb the same radius, so the step
    // looks for exactly this size.
    Chip* bomb = FieldAssistant::main->AddPowerup(1, 1, bombs.bombRadius = 1);   // the falling fruit may have left small ones
    bombs.data.idChip = bomb->id;
    level.Give({&bombs}, true);
    // One cell, not two as with the rainbow: the bomb needs no partner.
    CHECK(touchable() == 1);
    bomb->object->Get<Bomb>()->Explode();
    level.world.RunFor(2);
    CHECK_FALSE(level.window->IsWindowVisible());
    level.CheckBoardIsFree();   // it waits for a move
}

TEST_CASE("an arrow stands at each thing of a kind") {
    Lesson level;
    FUEShowItemsChipsAction cherries;
    cherries.data.additionalItems = {level.assets.Get<SceneObject>("ui_main", "lessons/TapHand")->Get<AdditionalItem>()};
    level.Give({&cherries});
    // allChips can hold empty entries, so the pointer is tested before the id is read.
    auto isCherry = [](auto& chip) { return chip && chip->id == 0; };
    CHECK(cherries.additionalItems.size() == static_cast<size_t>(std::ranges::count_if(FieldAssistant::main->allChips, isCherry)));
    level.window->CloseWindowButtonAction();
    level.world.RunFor(1);
    CHECK(level.window->root->object->Children().empty());
    level.CheckBoardIsFree();
}

// With its pivot at 0, 0 the hole covers x 0 to 200 and y 0 to 100. Mirrored, x runs from -200 to
// 0. Flipped, it is turned by a quarter, so 150, 50 becomes -50, 150. The dark image takes touches
// outside the hole and must refuse them inside, where they go on to the board.
TEST_CASE("a hole in the dark lets touches through, mirrored and turned ones too") {
    Lesson level;
    level.window->OpenWindow();
    auto& mask = *level.window->mask;
    mask.maskProperties.size = {200, 100};
    mask.maskProperties.pivot = {0, 0};
    struct Row {
        bool flip, mirror;
        Vec2 inside, outside;
    };
    for (auto& row : {Row{false, false, {150, 50}, {-50, 50}}, Row{false, true, {-150, 50}, {50, 50}}, Row{true, false, {-50, 150}, {50, 50}}}) {
        mask.maskProperties.flipXY = row.flip, mask.maskProperties.mirrorX = row.mirror;
        mask.SetProperties();
        CHECK_FALSE(mask.outImage->AcceptsTouch(row.inside));
        CHECK(mask.outImage->AcceptsTouch(row.outside));
    }
}

// Both lessons name level 3, but the first does so only for group "b". Without a fourth argument
// the group does not matter and the first in the list wins; with "" its step drops out and the
// second is found. A level or a type that no step names gives nullptr.
TEST_CASE("a level's lesson is the first that names it, and its steps are those of the track") {
    FUESettings lessons;
    FUEItem first, second;
    FUEMechanic one, two;
    first.steps = {{&one, {.match3Level = 3, .abGroup = "b"}}, {&two, {.match3Level = 5}}};
    second.steps = {{&two, {.match3Level = 3}}};
    lessons.settings = {&first, &second};
    CHECK(lessons.GetFUE(3, Match3Type::Default, "") == &first);
    CHECK(lessons.GetFUE(3, Match3Type::Default, "", "") == &second);
    CHECK(lessons.GetFUE(4, Match3Type::Default, "") == nullptr);
    CHECK(lessons.GetFUE(3, Match3Type::Additional, "") == nullptr);
    CHECK(first.GetMechanic(Match3Type::Default, "") == &one);
}
