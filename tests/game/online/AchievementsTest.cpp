#include "game/online/accounts/Achievements.h"

#include "tests/game/Game.h"

using Ids = SocialServices::AchievementIds;

static std::vector<Ids> Done(const Game& game) {
    std::vector<Ids> ids;
    for (auto& achievement : game.Progress().CompletedAchievements) {
        CHECK_FALSE(achievement.value);   // nobody is signed in, so nobody heard of it
        ids.push_back(achievement.id);
    }
    return ids;
}

TEST_CASE("achievements count once, and a lost life ends the streak") {
    Game game;
    game.Start();
    Achievements& achievements = *Achievements::Instance();
    game.Progress().CompletedAchievements.clear();
    game.Progress().LevelsInRowWithOutFail = game.Progress().LastLevelCompleted = 0;

    for (int level : {1, 2, 2, 2}) achievements.LevelComleted(level);
    CHECK(Done(game).empty());
    achievements.LevelComleted(3);
    CHECK(Done(game) == std::vector{Ids::Complete3LevelWithOutFail});
    game->RemoveOneHeart();
    for (int level = 17; level < 21; ++level) achievements.LevelComleted(level);
    achievements.LevelComleted(20);
    CHECK(game.Progress().LevelsInRowWithOutFail == 4);
    CHECK(Done(game) == std::vector{Ids::Complete3LevelWithOutFail, Ids::CompleteTutorial});

    game.Progress().CompletedAchievements.clear();
    game.Progress().BoostsUsedCounter.assign(kBoosterTypes, 0);
    for (BoosterType booster : {BoosterType::Hammer, BoosterType::Lightning, BoosterType::Lightning, BoosterType::Hammer}) achievements.TrackUseBooster(booster);
    achievements.BoosterUnlocked(BoosterType::DynamiteAndLightning);
    achievements.BoosterUnlocked(BoosterType::Lightning);
    achievements.BoosterUnlocked(BoosterType::OrangeLighting);
    CHECK(Done(game) == std::vector{Ids::UseAnyPowerOutsideTutorial, Ids::UnlockBooster0, Ids::UnlockBooster6});
}
