#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/TypeInfo.h"
#include "game/analytics/AnalyticsConstants.h"
#include "game/analytics/AnalyticsController.h"
#include "game/analytics/Match3AnalyiticsController.h"
#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"
#include "game/core/GeneralSettings.h"
#include "game/core/SafeSum.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/levels/LevelReward.h"
#include "game/park/screen/UIGameWindow.h"
#include "game/player/GameController.h"
#include "game/save/StorageController.h"
#include "game/tutorials/park/FUEController.h"

static bool IsMainStory(std::string_view key, Match3Type type) { return type == Match3Type::Default && key.empty(); }

int GameController::GetMatch3Level() const { return GetProgress().Match3Level; }
int GameController::GetMatch3Level(std::string_view key, Match3Type type) const {
    return IsMainStory(key, type) ? GetMatch3Level() : GetMatch3Data(key, type).level;
}

int GameController::GetMatch3Fails() const { return GetProgress().Fails; }
int GameController::GetMatch3Fails(std::string_view key, Match3Type type) const {
    return IsMainStory(key, type) ? GetMatch3Fails() : GetMatch3Data(key, type).fails;
}
int GameController::GetMatch3Fails(std::string_view key) const {
    if (key.empty()) return GetMatch3Fails();
    AdditionalMatch3Data* track = GetMatch3Data(key);
    return track ? track->fails : -1;
}

void GameController::SetMatch3Fails(std::string_view key, int value) {
    if (key.empty()) GetProgress().Fails = value;
    else if (AdditionalMatch3Data* track = GetMatch3Data(key)) track->fails = value;
}
void GameController::SetMatch3Fails(std::string_view key, Match3Type type, int value) {
    (IsMainStory(key, type) ? GetProgress().Fails : GetMatch3Data(key, type).fails) = value;
}

AdditionalMatch3Data* GameController::GetMatch3Data(std::string_view key) const { return GetProgress().GetMatch3Data(key); }
AdditionalMatch3Data& GameController::GetMatch3Data(std::string_view key, Match3Type type) const {
    return GetProgress().GetMatch3Data(key, type);
}

bool GameController::IsMatch3Entered() const { return GetProgress().Match3Entered; }
void GameController::Match3Entered(bool entered) { GetProgress().Match3Entered = entered; }
bool GameController::IsMatch3LevelWasStarted() const { return GetProgress().Match3LevelStarted; }
void GameController::Match3LevelStarted(bool started) { GetProgress().Match3LevelStarted = started; }
int GameController::GetWinningStreakValue() const { return GetProgress().WinningStreak; }
int GameController::GetLosingStreakValue() const { return GetProgress().LosingStreak; }

bool GameController::IsAnyAreaUnlocked() const {
    for (auto& area : StorageController::Instance()->Data().areaData.areas)
        if (area.unlocked) return true;
    return false;
}

void GameController::AddMatch3Level() {
    ProgressData& progress = GetProgress();
    int old = progress.Match3Level;
    progress.Match3Level = SafeSum(old, 1);
    progress.Fails = 0;
    StorageController::Instance()->SaveAll(false);
    Mathc3LevelChanged(Change(old, progress.Match3Level));
}

// --- a won level. Who calls these saves afterwards.

void GameController::CompleteMatch3Level(const std::vector<LevelReward>& rewards) {
    const Match3Type type = LevelLoadController::Match3Type;
    UIGameWindow::LastMoneyChange = UIGameWindow::LastKeysChange = 0;
    AddLevelRewards(rewards);
    if (IsDebugMode()) Log::Warning("CompleteMatch3Level {}", FindType(typeid(Match3Type))->EnumName(static_cast<int>(type)));

    if (type == Match3Type::Default) {
        AddMatch3Level();
    } else {
        AdditionalMatch3Data& track = GetMatch3Data(LevelLoadController::LevelKey.Get(), type);
        track.level = SafeSum(track.level, 1);
        track.fails = 0;
    }
    AddBoostersReward();
    GetProgress().WinningStreak = SafeSum(GetProgress().WinningStreak, 1);
    GetProgress().LosingStreak = 0;
    LevelLoadController::Completed = true;
    FUE()->TryScheduleNewFUE();
}

void GameController::AddLevelRewards(const std::vector<LevelReward>& rewards) {
    int source = AnalyticsConstants::GetMovementSourceId(LevelLoadController::Match3Type);
    const LevelReward* coins = nullptr;
    for (const LevelReward& reward : rewards) {
        AddCurrency(reward.count, reward.type, true);
        auto [id, name] = AnalyticsConstants::GetProductByCurrency(reward.type);
        Report({id, name, source, 8, reward.count, 0, "", "Match3"});
        if (!coins && reward.type == SoftCurrencyType::Coins) coins = &reward;
        if (reward.type == SoftCurrencyType::Coins) UIGameWindow::LastMoneyChange = SafeSum(UIGameWindow::LastMoneyChange, reward.count);
        if (reward.type == SoftCurrencyType::Stars) UIGameWindow::LastKeysChange = SafeSum(UIGameWindow::LastKeysChange, reward.count);
    }
    if (AnalyticsController::HasInstance())
        AnalyticsController::Instance()->TrackCoinsReceived(coins ? coins->count : 0, {"complete_level", "match3"});
}

void GameController::ReportNextLevel() {
    if (Match3AnalyiticsController* statistics = Match3AnalyiticsController::Instance()) {
        statistics->abGroupName.clear();
        statistics->abGroupVariant = 0;
    }
    if (!VostrelBackofficeAnalyticsController::HasInstance()) return;
    int override = LevelLoadController::CurrentOverrideLevel;
    TrackLevelData level;
    level.type = LevelLoadController::Match3Type;
    level.key = LevelLoadController::LevelKey.Get();
    level.levelId = SafeSum(override ? override : LevelLoadController::CurrentLevel.Get(), 1);
    std::string group = GetABTestGroupId();
    if (auto variant = LevelLoadController::GetABTestVariant(level.type, level.key, group, fmt::format("st{:03}", level.levelId))) {
        level.ABGroupName = group;
        level.ABVariant = variant->id;
    }
    auto* backOffice = VostrelBackofficeAnalyticsController::Instance();
    backOffice->ProgressStart(1, level);
    backOffice->SetLevel(level.type, level.key, level.levelId);
}
