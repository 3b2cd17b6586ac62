#include <algorithm>
#include <stdexcept>

#include "game/analytics/AnalyticsConstants.h"
#include "game/analytics/AnalyticsController.h"
#include "game/analytics/backoffice/VostrelBackofficeAnalyticsController.h"
#include "game/core/GameSettings.h"
#include "game/core/GeneralSettings.h"
#include "game/core/SafeSum.h"
#include "game/player/GameController.h"
#include "game/save/StorageController.h"

int GameController::GetCurrency(SoftCurrencyType type) const { return GetProgress().GetCurrency(type); }
bool GameController::HasCurrency(SoftCurrencyType type) const { return GetProgress().HasCurrency(type); }

void GameController::AddCurrency(int addValue, SoftCurrencyType type, bool ignoreSave) {
    int old = GetCurrency(type);
    GetProgress().AddCurrency(addValue, type);
    if (!ignoreSave) StorageController::Instance()->SaveAll(true);   // coins are spent in levels, too
    OnCurrencyChanged(type, Change(old, GetCurrency(type)));
}

void GameController::AddCurrency(int currencyToAdd, SoftCurrencyType type) {
    if (currencyToAdd < 0) throw std::invalid_argument("stars to add must be greater or equal than zero");
    AddCurrency(currencyToAdd, type, true);
}

bool GameController::TrySubstractCurrency(int amount, SoftCurrencyType type) {
    if (amount < 0) throw std::invalid_argument("stars to substract must be greater or equal than zero");
    if (GetCurrency(type) < amount) return false;
    AddCurrency(-amount, type, true);
    return true;
}

void GameController::SetCurrency(int currencyToSet, SoftCurrencyType type) {
    int64_t difference = int64_t{std::max(currencyToSet, 0)} - GetCurrency(type);
    AddCurrency(SafeSum(difference, 0), type, true);
}

void GameController::AddCoins(int addValue, bool ignoreSave) {
    if (addValue < 0) GetProgress().SpendDevToDevCoins(SafeSum(0, -int64_t{addValue}));
    AddCurrency(addValue, SoftCurrencyType::Coins, ignoreSave);
}

void GameController::AddVideoCoins() { AddRewardCoins(GameSettings().videoCoins); }

bool GameController::TrySpendCoins(int amount) {
    if (amount < 0 || GetCoins() < amount) return false;
    AddCoins(-amount, false);
    return true;
}

void GameController::AddRewardCurrency(int amount, SoftCurrencyType type) {
    AddCurrency(amount, type, false);
    auto [id, name] = AnalyticsConstants::GetProductByCurrency(type);
    Report({id, name, 4, 8, amount, 0, "", "Location"});
}

bool GameController::TryAddRewardFBCoins(int amount) {
    DebugLog("发放金币奖励 {}", amount);
    AddCoins(amount, false);
    Report({1, "Coins", 8, 8, amount, 0, "", "Facebook", true});
    if (AnalyticsController::HasInstance()) AnalyticsController::Instance()->TrackCoinsReceived(amount, {"bonus", "facebook"});
    return true;
}

void GameController::Report(const ProductMovement& movement) {
    if (VostrelBackofficeAnalyticsController::HasInstance())
        VostrelBackofficeAnalyticsController::Instance()->ProductMovements(movement);
}
