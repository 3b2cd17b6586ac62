#include <fmt/format.h>

#include <algorithm>

#include "engine/graphics/Camera.h"
#include "game/devtools/stories/Lessons.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"
#include "game/match3/board/Ability.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/SwapAnswer.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/view/FieldCamera.h"

// The board of a level. Cells are counted as the game does: columns from the left, rows from the bottom, both from 0.

static FieldAssistant& FindBoard(StoryStage& stage) {
    stage.Game();
    if (!FieldAssistant::main || !FieldAssistant::main->field) throw StoryFailure("there is no board now");
    return *FieldAssistant::main.Get();
}

static Slot& FindCell(StoryStage& stage, const Words& words) {
    Slot* slot = FindBoard(stage).GetSlot(words.Whole("x"), words.Whole("y"));
    if (!slot) throw StoryFailure(fmt::format("the board has no cell {} {}", words.Whole("x"), words.Whole("y")));
    return *slot;
}

// The signs of the level files, with more of them for what appears while it is played.
static char SignOf(const Slot* slot) {
    using Match3Engine::Constants;
    if (!slot) return ' ';
    if (slot->GetBlock()) return '#';
    const Chip* chip = slot->GetChip();
    if (!chip) return '-';
    if (chip->id >= Constants::Cherry && chip->id <= Constants::Raspberry) return static_cast<char>('A' + chip->id);
    if (chip->id >= Constants::Bomb_R0 && chip->id <= Constants::Bomb_R3) return static_cast<char>('0' + chip->id - Constants::Bomb_R0);
    switch (chip->id) {
        case Constants::Water: return 'G';
        case Constants::Rainbow: return '*';
        case Constants::SwapRocket: return '>';
        default: return '?';
    }
}

static std::string PrintBoard(StoryStage& stage, const Words&) {
    FieldAssistant& board = FindBoard(stage);
    std::string text;
    for (int y = FieldAssistant::height() - 1; y >= 0; --y) {
        for (int x = 0; x < FieldAssistant::width(); ++x) text += SignOf(board.GetSlot(x, y));
        text += '\n';
    }
    return text;
}

static std::string PrintCell(StoryStage& stage, const Words& words) {
    const Slot& slot = FindCell(stage, words);
    std::string text;
    auto add = [&](const Component* piece) {
        if (piece) text += (text.empty() ? "" : ", ") + piece->object->name;
    };
    for (Ability* layer : slot.GetAbility()) add(layer);
    add(slot.GetBlock());
    if (const Chip* chip = slot.GetChip()) {
        for (Ability* layer : chip->GetAbility()) add(layer);
        add(chip);
    }
    return text;
}

static void WaitForRest(StoryStage& stage, const Words&) {
    constexpr float kLongest = 60;   // seconds of the game; what moves longer never stops
    int quiet = 0, changes = -1;
    bool rests = stage.PlayUntil([&] {
        SessionAssistant* session = SessionAssistant::main.Get();
        if (!session) throw StoryFailure("there is no board now");
        FieldCamera* camera = FieldCamera::Instance();
        bool isSeen = camera && camera->IsFieldShown;   // it waits below the screen until it slides in
        bool isQuiet = !TurnLessonAway() && isSeen && session->CanIFinish() && session->changes == changes;
        changes = session->changes;
        quiet = isQuiet ? quiet + 1 : 0;
        return quiet > 10;
    },
                                 kLongest);
    if (rests) return;
    const FieldCamera* camera = FieldCamera::Instance();
    throw StoryFailure(fmt::format("after {:g} seconds {}", kLongest, camera && camera->IsFieldShown ? "it still moves" : "no board has slid in"));
}

// The finger moves the fruit that makes the best line.
static void MakeMove(StoryStage& stage, const Words&) {
    FindBoard(stage);
    auto moves = SessionAssistant::main->FindMoves();
    if (moves.empty()) throw StoryFailure("there is no move");
    auto best = std::max_element(moves.begin(), moves.end(), [](auto& a, auto& b) { return a.potencial < b.potencial; });
    const char* way = best->fromY == best->toY ? "right" : "up";
    StoryStep::Find(fmt::format("drag cell {} {} {}", best->fromX, best->fromY, way)).Do(stage);
}

static const StoryStep boardSteps[] = {
    {"make [a] move", MakeMove},
    {"wait (until|till) board (rests|is at rest)", WaitForRest},
};

static std::string AskWhyNot(StoryStage& stage, const Words& words, Side side) {
    Chip* chip = FindCell(stage, words).GetChip();
    return chip ? SwapAnswer::AskSwap(*chip, side).ToString() : "there is nothing";
}

static const StoryQuestion boardQuestions[] = {
    {"board", PrintBoard},
    {"cell {x} {y}", PrintCell},
    {"why cell {x} {y} (cannot|can't) go up", [](StoryStage& stage, const Words& words) { return AskWhyNot(stage, words, Side::Top); }},
    {"why cell {x} {y} (cannot|can't) go down", [](StoryStage& stage, const Words& words) { return AskWhyNot(stage, words, Side::Bottom); }},
    {"why cell {x} {y} (cannot|can't) go left", [](StoryStage& stage, const Words& words) { return AskWhyNot(stage, words, Side::Left); }},
    {"why cell {x} {y} (cannot|can't) go right", [](StoryStage& stage, const Words& words) { return AskWhyNot(stage, words, Side::Right); }},
};

static const StoryPlace boardPlaces[] = {
    {"cell {x} {y}",
     [](StoryStage& stage, const Words& words) -> Vec2 {
         const Slot& slot = FindCell(stage, words);
         Camera* camera = Camera::Main();
         if (!camera) throw StoryFailure("no camera shows the board");
         return camera->ToScreen(slot.object->Position());
     }},
};
