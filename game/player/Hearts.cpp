#include <algorithm>

#include "engine/platform/Preferences.h"
#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GameSettings.h"
#include "game/core/SafeSum.h"
#include "game/player/GameController.h"
#include "game/player/ProgressData.h"
#include "game/save/StorageController.h"

static constexpr int kLongestWait = 12 * 3600;
static constexpr const char* kPackCount = "_get_unlimited_lives_pack_count";
static constexpr const char* kPackTime = "_last_get_unlimited_lives_pack";

int GameController::GetHearts() const { return GetProgress().Hearts; }
bool GameController::IsHeartsLimitReached() const { return GetHearts() >= GameSettings().maxHearts; }

int GameController::GetHeartRecoveryTimeLeft() const {
    return SafeSum(GetProgress().NextHeartRecoveryTime, -DateTimeUtils::GetCurrentTime());
}

bool GameController::IsWaitingForNextHeart(int& scheduledFillingTime) const {
    const ProgressData& progress = GetProgress();
    scheduledFillingTime = 0;
    if (!progress.WaitingForNextHeart) return false;
    int64_t missing = GameSettings().maxHearts - progress.Hearts - 1;
    scheduledFillingTime = SafeSum(progress.NextHeartRecoveryTime, GameSettings().heartRecoveryTime * missing);
    return true;
}

void GameController::AddHearts(int addValue) {
    ProgressData& progress = GetProgress();
    int added = std::min(addValue, GameSettings().maxHearts - progress.Hearts);
    if (added <= 0) return;
    int old = std::exchange(progress.Hearts, progress.Hearts + added);
    HeartsChanged(Change(old, progress.Hearts));
}

void GameController::RefillHearts() { AddHearts(GameSettings().maxHearts); }

void GameController::RemoveOneHeart() {
    ProgressData& progress = GetProgress();
    if (progress.Hearts <= 0) return;
    --progress.Hearts;
    HeartsChanged(Change(progress.Hearts + 1, progress.Hearts));
    OnLoseLife();
}

bool GameController::TrySubstractHeart() {
    UpdateInfinityLives();
    return PayForLostLevel(isInfiniteLives);
}

// From here on the level is paid for: a game that ends now owes no second heart.
bool GameController::PayForLostLevel(bool isFree) {
    ProgressData& progress = GetProgress();
    const bool taken = progress.Hearts > 0 && !isFree;
    if (taken) RemoveOneHeart();
    progress.WinningStreak = 0;
    progress.LosingStreak = SafeSum(progress.LosingStreak, 1);
    Match3LevelStarted(false);
    StorageController::Instance()->SaveAll(true);
    return taken;
}

// A heart comes every so many seconds from the moment at which the first one went, whether the game runs or not.
void GameController::UpdateHearts() {
    ProgressData& progress = GetProgress();
    const int now = DateTimeUtils::GetCurrentTime(), period = std::max(GameSettings().heartRecoveryTime, 1);
    if (!progress.WaitingForNextHeart) {
        if (IsHeartsLimitReached()) return;
        progress.WaitingForNextHeart = true;
        progress.NextHeartRecoveryTime = SafeSum(now, period);
        return;
    }
    // The clock may have been set back.
    progress.NextHeartRecoveryTime = std::min(progress.NextHeartRecoveryTime, SafeSum(now, kLongestWait));
    while (progress.NextHeartRecoveryTime < now && !IsHeartsLimitReached()) {
        AddHearts(1);
        Report({2, "Lives", 12, 1, 1, 0, "", "Location"});
        if (!IsHeartsLimitReached()) progress.NextHeartRecoveryTime = SafeSum(progress.NextHeartRecoveryTime, period);
    }
    if (IsHeartsLimitReached()) progress.WaitingForNextHeart = false;
}

// --- infinite lives

void GameController::SetIsInfiniteLives(bool value) {
    if (isInfiniteLives == value) return;
    isInfiniteLives = value;
    OnIsInfiniteLivesChange(value);
}

void GameController::UpdateInfinityLives() {
    SetIsInfiniteLives(GetProgress().InfinityLivesFinishTime >= DateTimeUtils::GetCurrentTime());
}

void GameController::UseInfinityLives(int seconds) {
    ProgressData& progress = GetProgress();
    if (isInfiniteLives) {
        OnIsInfiniteLivesChange(true);
        progress.InfinityLivesFinishTime = SafeSum(progress.InfinityLivesFinishTime, seconds);
        return;
    }
    RefillHearts();
    progress.InfinityLivesStartTime = DateTimeUtils::GetCurrentTime();
    progress.InfinityLivesFinishTime = SafeSum(progress.InfinityLivesStartTime, seconds);
    SetIsInfiniteLives(true);
}

int GameController::GetInfinityLivesTimeLeft() const {
    return std::max(SafeSum(GetProgress().InfinityLivesFinishTime, -DateTimeUtils::GetCurrentTime()), 0);
}

void GameController::CheckInfinityLifeTime() { GetProgress().FollowClock(); }

int GameController::GetUnlimitedLivesPackBuyCount() const {
    Preferences& preferences = World::Current().Part<Preferences>();
    return DateTimeUtils::IsToday(preferences.GetInt(kPackTime)) ? preferences.GetInt(kPackCount) : 0;
}

void GameController::BuyUnlimitedLivesPackSuccess() {
    Preferences& preferences = World::Current().Part<Preferences>();
    preferences.SetInt(kPackCount, GetUnlimitedLivesPackBuyCount() + 1);
    preferences.SetInt(kPackTime, DateTimeUtils::GetCurrentTime());
    preferences.Save();
}
