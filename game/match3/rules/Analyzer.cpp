/*
 * Eases a level for a player who has lost it often, by changing the weight of one colour in the
 * chipset. StartLevel first asks UnnormalizeLevel, which compares the player's fails with the
 * number that Expected gives for the difficulty. Then the main goals go through AnalizeTarget in
 * order: Match chooses a command for the goal, or none, and Do writes the new weight to ChipSet.
 */
#include "game/match3/rules/Analyzer.h"

#include <algorithm>
#include <optional>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/PlayedLevel.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/levels/LevelsBalance.h"
#include "game/match3/rules/CollectLevelLogic.h"
#include "game/player/Player.h"

using Piece = Match3Engine::Constants;

DESCRIBE(Analyzer) { type.Base<LevelMiniLogic>(); }

// Multiplies the weight as it is now, so effects add up: 1.5 done twice on a weight of 10 gives
// 22.5.
void CorrectBerryWeightCommand::Do() const {
    const float before = ChipSet::GetProbability(_berryId), after = before * _coef;
    ChipSet::SetProbability(_berryId, after);
    Log::Info("CorrectBerryWeightCommand: id - {}, coef - {}, {} -> {}", _berryId, _coef, before, after);
}

// --- whether

int Analyzer::Expected(int difficulty) {
    struct Row {
        int from, losses;
    };
    // The first row that fits wins, so the rows must go from high to low. A difficulty of 70 fails
    // 80 and 75, stops at 66 and gives -1; 0 fits no row and gives -1 too.
    for (const Row& row : {Row{80, 8}, {75, 3}, {66, -1}, {51, 2}, {1, 1}})
        if (difficulty >= row.from) return row.losses;
    return -1;
}

bool Analyzer::UnnormalizeLevel() {
    const Player* player = Player::Instance();
    const LevelBalance* balance = LevelLoadController::currLevelBalance.Get().get();
    const int losses = balance ? Expected(balance->d) : -1;
    // Without the test for losses > 0, the -1 for "never" would be reached by a player with no
    // fails at all.
    return player && losses > 0 && player->GetMatch3Fails(PlayedLevel::LevelKey.Get(), PlayedLevel::Match3Type) >= losses;
}

// --- how

using Help = std::optional<CorrectBerryWeightCommand>;

static Help CorrectBerryWeightPattern(int targetId) {
    // A colour that this level does not use gives no command, and StartLevel goes on to the next
    // goal.
    if (!ChipSet::HasChip(targetId)) return {};
    return CorrectBerryWeightCommand{targetId, 1.5f};
}

// The rarest colour becomes rarer still: the others make longer lines.
static Help CorrectBerryMinWeightPattern() {
    const auto colours = ChipSet::GetChipset().GetColorWeightlist();
    float sum = 0;
    for (auto& [id, weight] : colours) sum += weight;
    const auto lightest = std::ranges::min_element(colours, {}, &std::pair<int, float>::second);
    // The lightest colour must hold more than a twentieth of the sum, or it stays as it is.
    // Weights 10, 30 and 60 have a limit of 5, so 10 becomes 7.5; with 4, 36 and 60 nothing
    // changes.
    if (lightest == colours.end() || lightest->second <= sum * 0.05f) return {};
    return CorrectBerryWeightCommand{lightest->first, 0.75f};
}

static Help Match(int targetId) {
    // The range works only while the ids from Cherry to Raspberry have no other pieces between
    // them; Water is tested by itself.
    const bool isColour = (targetId >= Piece::Cherry && targetId <= Piece::Raspberry) || targetId == Piece::Water;
    const bool isBomb = targetId >= Piece::Bomb_R0 && targetId <= Piece::Bomb_R3;
    if (isColour) return CorrectBerryWeightPattern(targetId);
    return isBomb || targetId == Piece::Null ? CorrectBerryMinWeightPattern() : Help();
}

static bool AnalizeTarget(int targetId) {
    const Help help = Match(targetId);
    if (help) help->Do();
    return help.has_value();
}

// The first goal that can be helped; without one, the board as a whole.
void Analyzer::StartLevel() {
    if (!UnnormalizeLevel()) return;
    const auto goals = static_cast<CollectLevelLogic&>(*SessionAssistant::logic.Get()).GetMainTaskList();
    // none_of stops at the first goal that was helped, so one goal at most changes the weights.
    if (std::ranges::none_of(goals, [](auto& goal) { return AnalizeTarget(goal->TargetId); })) AnalizeTarget(Piece::Null);
}
