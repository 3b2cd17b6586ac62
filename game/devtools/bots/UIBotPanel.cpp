#include "game/devtools/bots/UIBotPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "engine/ui/UIText.h"
#include "game/devtools/bots/Bot.h"
#include "game/devtools/bots/LevelStat.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/rules/CollectLevelLogic.h"

DESCRIBE(UIBotPanel) {
    type.Base<Component>();
    type.Fields<&UIBotPanel::bot, &UIBotPanel::figures, &UIBotPanel::games, &UIBotPanel::speed>();
    type.Operation("Play", &UIBotPanel::Play);
}

void UIBotPanel::Play() {
    if (isPlaying) return;
    const auto* logic = dynamic_cast<CollectLevelLogic*>(SessionAssistant::logic.Get().Get());
    if (logic && logic->TaskList.empty()) {
        figures->text = "This level has no goal";
        return;
    }
    LevelStat::Instance()->RemoveDataForLevel(LevelLoadController::loadedLevelNum);
    bot->Loops = games - 1;
    bot->elapsed = 0;
    bot->Work();
    isPlaying = bot->IsWorking();
    if (!isPlaying) return bot->Restart();   // the board of the last game is gone; it begins by itself
    World::Current().clock.SetScale(speed);
    figures->text = "The bot plays ...";
}

void UIBotPanel::EachFrame() {
    if (level != LevelLoadController::loadedLevelNum) {   // the figures were another one's
        level = LevelLoadController::loadedLevelNum;
        figures->text.clear();
        shown = 0;
    }
    if (!isPlaying && !bot->IsWorking()) return;
    if (const auto* played = LevelStat::Instance()->GetDataForLevel(LevelLoadController::loadedLevelNum); played && played->size() != shown) Show();
    isPlaying = bot->IsWorking();
    if (!isPlaying && bot->elapsed < games) figures->text = fmt::format("Game {} was lost even with {} moves", bot->elapsed + 1, bot->currMovesLimit);
    World::Current().clock.SetScale(isPlaying ? speed : 1);
}
void UIBotPanel::WhenDestroyed() {
    if (isPlaying) World::Current().clock.SetScale(1);
}

void UIBotPanel::Show() {
    const auto& played = *LevelStat::Instance()->GetDataForLevel(LevelLoadController::loadedLevelNum);
    shown = played.size();
    std::vector<int> moves;
    for (const LevelStat::LevelProgress& game : played) moves.push_back(game.moves);
    const auto& row = LevelLoadController::currLevelBalance.Get();
    figures->text = Describe(std::move(moves), row ? row->steps : 0);
}

std::string UIBotPanel::Describe(std::vector<int> moves, int given) {
    if (moves.empty()) return {};
    std::ranges::sort(moves);
    const size_t won = static_cast<size_t>(std::ranges::upper_bound(moves, given) - moves.begin());
    const std::string needed = fmt::format("{} games, {} moves needed", moves.size(), moves[moves.size() / 2]);
    if (given == 0) return needed;
    struct Word {
        size_t percent;   // at least
        const char* text;
    };
    static constexpr Word words[] = {{94, "friendly"}, {78, "some work"}, {58, "hard"}, {1, "too hard"}, {0, "nobody wins"}};
    const auto* word = std::ranges::find_if(words, [&](const Word& each) { return won * 100 >= each.percent * moves.size(); });
    const std::string left = won > 0 ? fmt::format(", {} left", given - moves[won / 2]) : "";
    return fmt::format("{}{}. Won {}, lost {}: {}", needed, left, won, moves.size() - won, word->text);
}
