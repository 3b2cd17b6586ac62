#include "game/online/accounts/Achievements.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/player/Player.h"
#include "game/player/ProgressData.h"

using Ids = SocialServices::AchievementIds;

DESCRIBE(Achievements) { type.Base<Component>(); }

static constexpr int kTutorialLevels = 20;
static constexpr std::pair<int, Ids> kStreaks[] = {
    {3, Ids::Complete3LevelWithOutFail}, {5, Ids::Complete5LevelWithOutFail}, {10, Ids::Complete10LevelWithOutFail}, {15, Ids::Complete15LevelWithOutFail}};
static constexpr std::pair<BoosterType, Ids> kBoosters[] = {{BoosterType::Lightning, Ids::UnlockBooster0},
                                                            {BoosterType::Hammer, Ids::UnlockBooster1},
                                                            {BoosterType::Bomb, Ids::UnlockBooster2},
                                                            {BoosterType::Dynamite, Ids::UnlockBooster3},
                                                            {BoosterType::Warhead, Ids::UnlockBooster4},
                                                            {BoosterType::TwoBombs, Ids::UnlockBooster5},
                                                            {BoosterType::DynamiteAndLightning, Ids::UnlockBooster0},
                                                            {BoosterType::DynamiteAndLightning, Ids::UnlockBooster6}};

static ProgressData& PlayersProgress() { return Player::Instance()->GetProgress(); }

void Achievements::Init() {
    if (Player* player = Player::Instance()) player->OnLoseLife.Add(this, &Achievements::OnLoseLife);
}
void Achievements::OnLoseLife() { PlayersProgress().LevelsInRowWithOutFail = 0; }

void Achievements::LevelComleted(int level) {
    ProgressData& progress = PlayersProgress();
    if (level == progress.LastLevelCompleted) return;
    if (level == kTutorialLevels) TryReportAchievement(Ids::CompleteTutorial);
    progress.LastLevelCompleted = level;
    ++progress.LevelsInRowWithOutFail;
    for (auto& [streak, id] : kStreaks)
        if (progress.LevelsInRowWithOutFail == streak) TryReportAchievement(id);
}

void Achievements::TrackUseBooster(BoosterType type) {
    int& uses = PlayersProgress().BoostsUsedCounter[static_cast<size_t>(type)];
    if (uses) TryReportAchievement(Ids::UseAnyPowerOutsideTutorial);
    else uses = 1;
}

void Achievements::BoosterUnlocked(BoosterType type) {
    for (auto& [booster, id] : kBoosters)
        if (booster == type) TryReportAchievement(id);
}

void Achievements::TryReportAchievement(Ids id) {
    const auto& done = PlayersProgress().CompletedAchievements;
    const bool isDone = std::any_of(done.begin(), done.end(), [id](auto& achievement) { return achievement.id == id; });
    if (!isDone) SocialServices::CompleteAchievement(id);
}
