#include <fmt/format.h>

#include "game/devtools/stories/Condition.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/rules/LevelLogic.h"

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

// A power-up goes off wherever it is dragged.
static std::string FindPowerup() {
    for (auto& chip : FieldAssistant::main->allChips) {
        if (!chip || chip->powerup == Chip::PowerupType::None || !chip->parentSlot) continue;
        const Slot& slot = *chip->parentSlot->slot;
        struct Way {
            int x, y;
            const char* name;
        };
        for (Way way : {Way{1, 0, "right"}, Way{-1, 0, "left"}, Way{0, 1, "up"}, Way{0, -1, "down"}}) {
            const Slot* beside = FieldAssistant::main->GetSlot(slot.x + way.x, slot.y + way.y);
            if (beside && beside->GetChip()) return fmt::format("drag cell {} {} {}", slot.x, slot.y, way.name);
        }
    }
    return {};
}

static std::string FindMove() { return SessionAssistant::main->FindMoves().empty() ? FindPowerup() : "make a move"; }

// Move by move, the best one each time. When the board no longer waits for a move, the level goes on by itself.
static void PlayUntil(StoryStage& stage, const Words& words) {
    constexpr int kMostMoves = 150;
    constexpr float kLongestRest = 90;   // seconds of the game
    const std::string condition = words.AsWritten("condition");
    for (int move = 0; move <= kMostMoves; ++move) {
        bool isDone = false;
        stage.PlayUntil([&] {
            const LevelLogic& level = FindLevel(stage);
            isDone = Holds(stage, condition);
            return isDone || (SessionAssistant::main->CanIFinish() && level.MovesCount() > 0 && !level.IsComplete() && !FindMove().empty());
        },
                        kLongestRest);
        if (isDone) return;
        const std::string next = FindMove();
        if (next.empty()) throw StoryFailure("the level waits, and there is no move");
        StoryStep::Find(next).Do(stage);
        stage.Play(0.3);
    }
    throw StoryFailure(fmt::format("not within {} moves", kMostMoves));
}

static std::string Number(double value) { return fmt::format("{:g}", value); }

static const StoryQuestion levelQuestions[] = {
    {"(energy|energy of bottle)", [](StoryStage& stage, const Words&) { return Number(FindLevel(stage).EnergyFillAmount()); }},
    {"(event count|number of events)", [](StoryStage& stage, const Words&) { return Number(FindLevel(stage).EventCount); }},
    {"(fails|number of fails)", [](StoryStage& stage, const Words&) { return Number(FindLevel(stage).FailsCount()); }},
};

static const StoryStep levelSteps[] = {
    {"(enter|go into) level", EnterLevel},
    {"play [level] (until|till) {condition}", PlayUntil},
    {"{count} (move|moves) (is|are) left",
     [](StoryStage& stage, const Words& words) { FindLevel(stage), SessionAssistant::SetMovesCount(words.Whole("count")); }},
};
