#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/core/GameRun.h"
#include "game/core/MonoSingleton.h"
#include "game/player/Player.h"
#include "game/story/people/ParkCast.h"

class AnimalAreaController;
class EventController;
class FUEController;
class JournalController;
class LocationController;
class NotificationsController;
class ProductsPackStorage;
class RepairSaveManager;
class SpecialOffersController;
class UINotificationController;
struct LevelReward;
namespace Business {
class BuildManager;
}

// The game while it runs, in the park as in a level: it begins it, leads all rooms from one state to the next, and ends it.
// Who only waits for one of its moments, asks what the player has or who stands in the park, includes that side alone.
class GameController : public MonoSingleton<GameController>, public GameRun, public Player, public ParkCast {
 public:
    using MonoSingleton<GameController>::Instance;

    GameController();
    ~GameController() override;

    void SoftReset() override;
    void CompleteLoading() override;
    void FullCompleteLoading() override;
    void OnChapterSwitch() override;
    void QuitMatch3Level() override;

    // --- a won level
    void CompleteMatch3Level(const std::vector<LevelReward>& rewards) override;
    void AddLevelRewards(const std::vector<LevelReward>& rewards) override;
    void ReportNextLevel() override;
    void AddBoostersReward();

    void OnFbLogin(bool succes);
    void OnFbLogout();

    // --- what it owns. Rooms ask for each by its own name, as in JournalController::Instance(). Those made anew with each
    // state of the game are never kept by others.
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
    ProductsPackStorage* ProductPackStorage();

    void Init() override;
    void WhenStarted() override;
    void EachFrame() override;
    void WhenPaused(bool paused) override;
    void WhenQuitting() override;
    void WhenDestroyed() override;

 private:
    Routine PrepareStart();
    Routine ReadAhead();
    void OnStart();
    void Reset();
    void TeachUpgrades();
    void GetUserProgress();
    void ChargeInterruptedLevel();
    void InitABTesting();
    void SetPushDefault();
    void ReportStart();
    void SceneManager_activeSceneChanged(std::string previous, std::string current);
    void FinishSoftReset();
    void EnterPark();
    void LeavePark();
    Routine ComeBackToPark();
    void TellOfToday();
    void CheckForReturnBonus();
    void AddReturnBonus(int rewardDay, double absenceTotalDays);
    bool IsReady() const;

    bool InitLoad = false;
    bool _softReset = false;
    RoutineHandle comingBack;                        // from the phone's other things
    std::unique_ptr<JournalController> journal;
    std::unique_ptr<NotificationsController> notifications;
    std::unique_ptr<FUEController> fue;
    std::unique_ptr<LocationController> locations;
    std::unique_ptr<::AnimalAreaController> animalAreas;
    std::unique_ptr<::UINotificationController> badges;
    std::unique_ptr<::RepairSaveManager> repair;
    std::unique_ptr<SpecialOffersController> specialOffers;
    std::unique_ptr<::EventController> events;
};
