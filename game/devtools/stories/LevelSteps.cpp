#include <fmt/format.h>

#include <algorithm>
#include <functional>

#include "engine/platform/Files.h"
#include "game/core/GameRun.h"
#include "game/core/GameScenes.h"
#include "game/core/StoryScenes.h"
#include "game/devtools/OpenLevel.h"
#include "game/devtools/stories/Condition.h"
#include "game/devtools/stories/Lessons.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/player/Player.h"
#include "game/start/SceneLoader.h"
#include "game/ui/windows/UIMainController.h"

// Through a whole level.

static bool Holds(StoryStage& stage, const std::string& condition) {
    try {
        return Judge(stage, condition).holds;
    } catch (const StoryFailure&) {   // who is asked for may still be on the way
        return false;
    }
}

static LevelLogic& FindLevel(StoryStage& stage) {
    stage.Game();
    if (!SessionAssistant::logic) throw StoryFailure("no level is being played");
    return *SessionAssistant::logic.Get();
}

// From the park, as a player does.
static void EnterLevel(StoryStage& stage, const Words&) {
    for (const char* step : {"tap LevelButton", "wait until TasksForLevel is shown", "wait 0.5 seconds", "tap TasksForLevel/Play",
                             "wait until TaskPanel is shown", "wait 0.5 seconds", "tap TaskPanel", "wait 1 second", "wait until the board rests"})
        StoryStep::Find(step).Do(stage);
}

// What a finger could do now, the best line first. A power-up goes off wherever it is dragged.
static std::vector<std::string> FindDrags() {
    std::vector<std::string> drags;
    std::vector<Move> moves = SessionAssistant::main->FindMoves();
    std::ranges::stable_sort(moves, std::greater(), &Move::potencial);
    for (const Move& move : moves) drags.push_back(fmt::format("drag cell {} {} {}", move.fromX, move.fromY, move.fromY == move.toY ? "right" : "up"));
    for (auto& slot : FieldAssistant::main->allSlots) {
        if (!slot || !slot->GetChip() || slot->GetChip()->powerup == Chip::PowerupType::None) continue;
        for (auto [side, name] : {std::pair(Side::Right, "right"), {Side::Left, "left"}, {Side::Top, "up"}, {Side::Bottom, "down"}})
            if (const Slot* near = slot->GetNearSlot(side); near && near->GetChip()) drags.push_back(fmt::format("drag cell {} {} {}", slot->x, slot->y, name));
    }
    return drags;
}

// Move by move, the best one each time. When the board no longer waits for a move, the level goes on by itself.
static void PlayUntil(StoryStage& stage, const Words& words) {
    constexpr int kMostMoves = 150;
    constexpr float kLongestRest = 90, kUntilWindowOfLoss = 15;   // seconds of the game
    constexpr int kMostRounds = 5;                                // a board that still slides in takes nothing yet
    const std::string condition = words.AsWritten("condition");
    std::vector<std::string> refused;   // by the board as it is now
    int rounds = 0;
    for (int move = 0; move <= kMostMoves; ++move) {
        bool isDone = false;
        float lost = 0;
        std::string next;
        bool goesOn = stage.PlayUntil([&] {
            const LevelLogic& level = FindLevel(stage);
            isDone = Holds(stage, condition);
            const bool isLost = level.FailsCount() > 0 && !SessionAssistant::IsPlaying() && !level.IsFinished();
            lost = isLost ? lost + stage.frameSeconds : 0;
            if (isDone || lost > kUntilWindowOfLoss) return true;
            if (TurnLessonAway() || !SessionAssistant::main->CanIFinish() || level.MovesCount() <= 0 || level.IsComplete()) return false;
            auto drags = FindDrags();
            auto free = std::ranges::find_if(drags, [&](auto& drag) { return std::ranges::count(refused, drag) == 0; });
            if (free != drags.end()) next = *free;
            return free != drags.end() || !refused.empty();
        },
                                      kLongestRest);
        if (isDone) return;
        if (lost > 0) throw StoryFailure(fmt::format("the level is lost after {} moves", move));
        if (!goesOn) throw StoryFailure(fmt::format("after {} moves the level waits, and there is none", move));
        if (next.empty()) {
            if (++rounds == kMostRounds) throw StoryFailure("the board refuses each move that it offers: " + refused.front());
            refused.clear();
            continue;
        }
        const int moves = SessionAssistant::MovesCount();
        StoryStep::Find(next).Do(stage);
        stage.Play(0.3);
        if (SessionAssistant::MovesCount() == moves) refused.push_back(next);
        else refused.clear(), rounds = 0;
    }
    throw StoryFailure(fmt::format("not within {} moves", kMostMoves));
}

static std::string Number(double value) { return fmt::format("{:g}", value); }

static const StoryQuestion levelQuestions[] = {
    {"(energy|energy of bottle)", [](StoryStage& stage, const Words&) { return Number(FindLevel(stage).EnergyFillAmount()); }},
    {"(event count|number of events)", [](StoryStage& stage, const Words&) { return Number(FindLevel(stage).EventCount); }},
    {"(fails|number of fails)", [](StoryStage& stage, const Words&) { return Number(FindLevel(stage).FailsCount()); }},
};

// What is open in the park stays there.
static void ClosePark(StoryStage& stage) {
    const auto* park = GameScenes::IsInPark() ? FindWindow<UIGameWindow>() : nullptr;
    if (!park || !park->IsWindowVisible() || StoryScenes::IsScenePlaying() || !UIMainController::Instance()->GetLastWindow()) return;
    UIMainController::Instance()->AutoCloseAllWindow();
    stage.Play(0.5f);
}

// One of the game's own by its number, or a file beside the story, which takes the place of the player's next level.
static void OpenAnyLevel(StoryStage& stage, const Words& words) {
    stage.Game();
    if (GameScenes::Instance() && !GameRun::GameStarted()) StoryStep::Find("enter the park").Do(stage);
    const auto given = AsNumber(words["level"]);
    const int number = given ? words.Whole("level") : Player::Instance() ? Player::Instance()->GetMatch3Level()
                                                                         : 1;
    std::string text;
    if (!given) {
        auto file = Files::Read(stage.PathOf(words["level"]));
        if (!file) throw StoryFailure("there is no file " + stage.PathOf(words["level"]));
        text = std::move(file.bytes);
    }
    if (!given || words.Has("changes"))
        if (std::string mistakes = TryLevel(number, text, words.AsWritten("changes")); !mistakes.empty()) throw StoryFailure("this is no level: " + mistakes);
    constexpr double kLongestWay = 30;   // from park to level or back, which ends first
    if (auto* way = SceneLoader::Instance()) stage.PlayUntil([&] { return !way->SceneLoadingScreenOpened(); }, kLongestWay);
    ClosePark(stage);
    OpenLevel(number);
}

static const StoryStep levelSteps[] = {
    {"open level {level} [with {changes}]", OpenAnyLevel},
    {"(enter|go into) level", EnterLevel},
    {"play [level] (until|till) {condition}", PlayUntil},
    {"{count} (move|moves) (is|are) left",
     [](StoryStage& stage, const Words& words) { FindLevel(stage), SessionAssistant::SetMovesCount(words.Whole("count")); }},
};
