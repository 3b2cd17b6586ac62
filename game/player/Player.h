#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/AdditionalMatch3Data.h"
#include "game/core/BoosterType.h"
#include "game/core/EventManager.h"
#include "game/core/OneInGame.h"
#include "game/core/SoftCurrencyType.h"
#include "game/player/UserData.h"

class BoostersSettings;
class GameSettings;
class LevelBoostersSettingsPack;
struct ProgressData;

// All that the player owns and has reached is asked for and changed here, and whoever shows it listens to the events.
// Each group of operations has a source of its own.
class Player : public OneInGame<Player> {
 public:
    using Change = ValueChangedArgs<int>;

    ProgressData& GetProgress() const;
    const ::GameSettings& GameSettings() const;                   // what the designers say about all of it
    ::BoostersSettings* BoostersSettings() const { return boostersSettings; }
    LevelBoostersSettingsPack* LevelBoosterSettings() const { return levelBoosterSettings; }

    // --- currencies (Currencies.cpp). Only those that say so save the game.
    Event<SoftCurrencyType, Change> OnCurrencyChanged;
    Event<> OnUpdateCurrencyChanged;       // all displays ask anew
    GameEventDelegate<Change> CoinsChanged, StarsChanged;   // never raised: listen to OnCurrencyChanged

    int GetCurrency(SoftCurrencyType type) const;
    int GetCoins() const { return GetCurrency(SoftCurrencyType::Coins); }
    int GetStars() const { return GetCurrency(SoftCurrencyType::Stars); }   // spare
    bool HasCurrency(SoftCurrencyType type) const;
    bool HasCurrencyAmount(int count, SoftCurrencyType type) const { return GetCurrency(type) >= count; }
    void AddCurrency(int addValue, SoftCurrencyType type, bool ignoreSave);
    void AddCurrency(int currencyToAdd, SoftCurrencyType type);            // throws below zero
    bool TrySubstractCurrency(int amount, SoftCurrencyType type);          // throws below zero
    void SetCurrency(int currencyToSet, SoftCurrencyType type);
    void AddCoins(int addValue, bool ignoreSave);
    void AddRewardCoins(int amount) { AddCoins(amount, false); }           // saves
    void AddVideoCoins();                                                  // saves
    bool TrySpendCoins(int amount);                                        // saves
    void AddRewardCurrency(int amount, SoftCurrencyType type);             // saves
    bool TryAddRewardFBCoins(int amount);                                  // saves
    void UpdateCurrencyChanged() { OnUpdateCurrencyChanged(); }
    void InvokeCurrencyChanged(SoftCurrencyType type, Change args) { OnCurrencyChanged(type, args); }

    // --- hearts and infinite lives (Hearts.cpp)
    GameEventDelegate<Change> HeartsChanged;
    Event<> OnLoseLife;
    Event<bool> OnIsInfiniteLivesChange;

    int GetHearts() const;
    bool IsHeartsLimitReached() const;
    int GetHeartRecoveryTimeLeft() const;                         // seconds; below zero once passed
    bool IsWaitingForNextHeart(int& scheduledFillingTime) const;  // and when all will be there
    void AddHearts(int addValue);
    void RefillHearts();
    void RemoveOneHeart();
    bool TrySubstractHeart();                                     // the price of a lost level, paid once; saves
    bool IsInfiniteLives() const { return isInfiniteLives; }
    void SetIsInfiniteLives(bool value);
    void UseInfinityLives(int seconds);
    int GetInfinityLivesTimeLeft() const;
    void CheckInfinityLifeTime();                                 // a clock set back makes them no longer
    int GetUnlimitedLivesPackBuyCount() const;                    // today
    void BuyUnlimitedLivesPackSuccess();

    // --- boosters (Boosters.cpp)
    int GetBoosterCount(BoosterType type) const;
    void AddBooster(BoosterType type, int amount);
    bool UseBooster(BoosterType type);
    bool TryBuy3Boosters(BoosterType boosterType, bool fromMatch3, int boosterCount, int priceStage = 0);
    std::map<BoosterType, int> GetBoosters() const;               // those chosen before a level
    bool IsAnyBoosterExists() const;
    bool IsBoosterLocked(BoosterType type) const;
    void SelectBooster(BoosterType type);
    void DeselectBooster(BoosterType type);
    bool IsBoosterSelected(BoosterType type) const;
    bool IsAnyBoosterSelected() const { return !_selectedBoosters.empty(); }
    void ClearSelectedBoosters() { _selectedBoosters.clear(); }

    // --- levels (LevelProgress.cpp). Without a key and type they mean the main story.
    GameEventDelegate<Change> Mathc3LevelChanged;

    int GetMatch3Level() const;
    int GetMatch3Level(std::string_view key, Match3Type type) const;
    int GetMatch3Fails() const;
    int GetMatch3Fails(std::string_view key, Match3Type type) const;
    int GetMatch3Fails(std::string_view key) const;               // -1 without such a track
    void SetMatch3Fails(std::string_view key, int value);
    void SetMatch3Fails(std::string_view key, Match3Type type, int value);
    AdditionalMatch3Data* GetMatch3Data(std::string_view key) const;
    AdditionalMatch3Data& GetMatch3Data(std::string_view key, Match3Type type) const;
    bool IsMatch3Entered() const;
    void Match3Entered(bool entered);
    bool IsMatch3LevelWasStarted() const;
    void Match3LevelStarted(bool started);
    void AddMatch3Level();
    int GetWinningStreakValue() const;
    int GetLosingStreakValue() const;
    bool IsAnyAreaUnlocked() const;                               // of the animals
    std::string GetABTestGroupId() const;

    // --- texts the player typed, and small switches (PlayerState.cpp)
    std::optional<std::string> GetUserInput(std::string_view key) const;
    void SetUserInput(std::string_view key, std::string value);
    const std::vector<UserData::UserInput>& GetUserInputDict() const { return _userInput; }
    void SetUserInputDict(std::vector<UserData::UserInput> value) { _userInput = std::move(value); }
    static bool HasPush();
    static bool PushEnabled();
    static void SetPushEnabled(bool value);
    void EnablePushNotifications() { SetPushEnabled(true); }
    void DisablePushNotifications() { SetPushEnabled(false); }
    int GetSpecialGiftPackBuyCount() const;
    bool IsSpecialGiftPackBought() const;   // today
    void BuySpecialGiftPackSuccess();
    bool IsBuyFirstBuyPack() const;
    void BuyFirstBuyPackSuccess();

 protected:
    Player();
    ~Player();
    void TakeSettings();
    void FollowTime();                                            // each frame
    bool PayForLostLevel(bool isFree);

 private:
    void UpdateInfinityLives();
    void UpdateHearts();
    void UpdatePrevTime();

    bool isInfiniteLives = false;
    Ref<::GameSettings> gameSettings;
    Ref<::BoostersSettings> boostersSettings;
    Ref<LevelBoostersSettingsPack> levelBoosterSettings;
    std::vector<BoosterType> _selectedBoosters;
    std::vector<UserData::UserInput> _userInput;
};
