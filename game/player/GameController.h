#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"
#include "game/core/AdditionalMatch3Data.h"
#include "game/core/BoosterType.h"
#include "game/core/EventManager.h"
#include "game/core/MonoSingleton.h"
#include "game/core/SoftCurrencyType.h"
#include "game/player/UserData.h"

class AnimalAreaController;
class AnimationObject;
class BoostersSettings;
class CharacterAssetDataBase;
class EventController;
class FUEController;
class GameSettings;
class JournalController;
class LevelBoostersSettingsPack;
class LocationController;
class NotificationsController;
class ProductsPackStorage;
class RepairSaveManager;
class SpecialOffersController;
class UINotificationController;
struct LevelReward;
struct ProductMovement;
struct ProgressData;
namespace Business {
class BuildManager;
}
namespace CharacterSystem {
class BaseCharacter;
}

// The state of the game while it runs: everything that the player owns is asked for and changed here, and whoever shows
// it listens to the events. It lives for the whole run, in the park as in a level. Each group of operations below has a
// source of its own.
class GameController : public MonoSingleton<GameController> {
 public:
    using Character = CharacterSystem::BaseCharacter;
    using Change = ValueChangedArgs<int>;

    GameController();
    ~GameController() override;

    // --- the run of the game (GameController.cpp)
    static bool GameStarted();
    // Called once the game has started: at once when it has.
    static void OnGameReady(std::function<void()> handler);
    static void OnGameReady(Object* owner, std::function<void()> handler);
    static inline WorldValue<Event<>> OnChapterSwitchEvent;
    static inline WorldValue<Event<std::string>> OnSceneLoaded;   // with the scene's name

    Event<GameEventArgs> ProgressLoaded;   // the save was read; it is not yet applied the first time
    Event<> OnSoftReset;
    Event<> OnMainSceneLoaded;             // one-shot: empty again after each return to the park
    Event<bool> OnMatch3Completed;         // back from a level: was it won?

    int AbsenceTimeInMinutes = 0;          // in seconds, whatever its name says
    bool wasLoadedFromMatch3 = false;      // the game ended in the middle of a level last time

    void SoftReset();                      // the save was replaced: the next scene change rebuilds everything
    void CompleteLoading();                // the loading screen is through with a scene ...
    void FullCompleteLoading();            // ... and has closed
    void OnChapterSwitch();
    void QuitMatch3Level();
    std::string GetABTestGroupId() const;
    ProgressData& GetProgress() const;

    // --- what it owns. Those made anew with each state of the game are never kept by others.
    JournalController* Journal() const { return journal.get(); }
    NotificationsController* Notifications() const { return notifications.get(); }
    FUEController* FUE() const { return fue.get(); }
    LocationController* Locations() const { return locations.get(); }
    ::AnimalAreaController* AnimalAreaController() const { return animalAreas.get(); }
    ::UINotificationController* UINotificationController() const { return badges.get(); }
    ::RepairSaveManager* RepairSaveManager() const { return repair.get(); }
    SpecialOffersController* SpecialOffers() const { return specialOffers.get(); }
    ::EventController* EventController() const { return events.get(); }
    Business::BuildManager* BuildManager() const;
    const ::GameSettings& GameSettings() const;
    ::BoostersSettings* BoostersSettings() const { return boostersSettings; }
    LevelBoostersSettingsPack* LevelBoosterSettings() const { return levelBoosterSettings; }
    ProductsPackStorage* ProductPackStorage();
    CharacterAssetDataBase* CharactersDataBase();

    // --- currencies (Currencies.cpp). Only those that say so save the game.
    Event<SoftCurrencyType, Change> OnCurrencyChanged;
    Event<> OnUpdateCurrencyChanged;       // all displays ask anew
    GameEventDelegate<Change> CoinsChanged, StarsChanged;   // never raised: listen to OnCurrencyChanged

    int GetCurrency(SoftCurrencyType type) const;
    int GetCoins() const { return GetCurrency(SoftCurrencyType::Coins); }
    int GetStars() const { return GetCurrency(SoftCurrencyType::Stars); }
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
    void AddBoostersReward();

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
    void CompleteMatch3Level(const std::vector<LevelReward>& rewards);   // as soon as it is won ...
    void AddLevelRewards(const std::vector<LevelReward>& rewards);       // ... and what the show of the win brings on top
    void ReportNextLevel();                                              // once the end of this one is reported
    int GetWinningStreakValue() const;
    int GetLosingStreakValue() const;
    bool IsAnyAreaUnlocked() const;

    // --- who stands in the park (ParkCast.cpp)
    void AddCharacter(Character* character);
    void RemoveCharacter(Character* character);
    void RemoveCharacterFromCache(Character* character) { RemoveCharacter(character); }
    Character* GetCharacterByName(std::string_view charName, bool enable);
    const std::map<std::string, Ref<Character>, std::less<>>& GetAllCharacters() const { return _characters; }
    SceneObject* GetCharacterTemplate(std::string_view name);
    Character* InstantiateCharacter(std::string_view templateName, Vec3 position, Vec3 rotation);
    Character* CreateCharacterInScene(std::string_view templateName, Vec3 position, Vec3 rotation, bool idleEnabled);
    Character* CreateCharacterInstanceInScene(std::string_view templateName, std::string_view instanceName, Vec3 position, Vec3 rotation, bool idleEnabled);
    void RemoveCharacterFromScene(std::string_view characterName);
    void DisableCharacters();     // a cutscene needs the park still
    void EnableCharacters();
    void DisableCharactersGO();   // a level hides the park
    void EnableCharactersGO();
    void MoveCameraToMainCharacter();
    void LoadStartCharactersIdles();
    void AddAnimationObject(AnimationObject* animationObject);
    std::optional<std::vector<AnimationObject*>> GetAnimationObjectByName(std::string_view objName) const;
    void ClearAnimationObjList() { _animationObjects.clear(); }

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
    void OnFbLogin(bool succes);
    void OnFbLogout();

    void Init() override;
    void WhenStarted() override;
    void EachFrame() override;
    void WhenPaused(bool paused) override;
    void WhenQuitting() override;

 private:
    Routine PrepareStart();
    void OnStart();
    void Reset();
    static void GameStart();
    void TakeSettings();
    void GetUserProgress();
    void ChargeInterruptedLevel();
    bool PayForLostLevel(bool isFree);
    void InitABTesting();
    void SetPushDefault();
    void ReportStart();
    void SceneManager_activeSceneChanged(std::string previous, std::string current);
    void FinishSoftReset();
    void EnterPark();
    void LeavePark();
    Routine ComeBackToPark();
    void CheckForReturnBonus();
    void AddReturnBonus(int rewardDay, double absenceTotalDays);
    bool IsReady() const;

    void UpdateInfinityLives();
    void UpdateHearts();
    void UpdatePrevTime();
    void Report(const ProductMovement& movement);
    Character* FindLive(std::string_view name) const;
    void MoveCharacter(Character& character, Vec3 position, Vec3 rotation);
    void TakeAsMain(Character* character);
    template <class Act>
    void ForEachWithAI(Act&& act);

    static inline WorldValue<bool> gameStarted;
    static inline WorldValue<Event<>> m_OnGameReady;

    bool InitLoad = false;
    bool _softReset = false;
    RoutineHandle comingBack;                        // from the phone's other things
    bool isInfiniteLives = false;
    std::unique_ptr<JournalController> journal;
    std::unique_ptr<NotificationsController> notifications;
    std::unique_ptr<FUEController> fue;
    std::unique_ptr<LocationController> locations;
    std::unique_ptr<::AnimalAreaController> animalAreas;
    std::unique_ptr<::UINotificationController> badges;
    std::unique_ptr<::RepairSaveManager> repair;
    std::unique_ptr<SpecialOffersController> specialOffers;
    std::unique_ptr<::EventController> events;
    Ref<::GameSettings> gameSettings;
    Ref<::BoostersSettings> boostersSettings;
    Ref<LevelBoostersSettingsPack> levelBoosterSettings;
    Ref<ProductsPackStorage> productsPackStorage;
    Ref<CharacterAssetDataBase> m_CharactersDataBase;
    std::vector<BoosterType> _selectedBoosters;
    std::map<std::string, Ref<Character>, std::less<>> _characters;
    Ref<Character> _mainCharacter;
    std::vector<Ref<AnimationObject>> _animationObjects;
    std::vector<UserData::UserInput> _userInput;
};
