#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/core/OneInGame.h"
#include "game/quests/QuestsDatabase.h"

class Building;

// Brings the park back in line with the quests after loading: what they built, opened and called must be there. Later it
// shows at most one tutorial that was missed.
class RepairSaveManager : public OneInGame<RepairSaveManager> {
 public:
    RepairSaveManager();

    static std::vector<std::string> FindInhabitants();   // of the park, by the save alone

    void RepairSave();
    void RepairFUE();
    void ShowBuildingUpgradeFUE();

 private:
    void RepairQuests();
    void RepairSaveByQuestInfo();
    void RepairBuildings(const QuestsDatabase::QuestInfo& info, bool isAvailableBuildings);
    void RepairBuilding(Building& building, const std::string& progressSkin);
    void UnlockShop(std::string_view questId);
    void UnlockTraining(std::string_view questId);
    void UnlockBusiness(std::string_view questId);
    void UnlockAreas();
    void RepairCharacters();
    void RepairShopItems();
    void RepairTrainingItems();
    void RepairBussinesItems();

    void ShowTrainingFUE();
    void ShowShopFUE();
    void ShowSharingFUE();
    void Show(const std::string& stage);

    int locationIndex = 0;
    int currentDayId = 0;
    Ref<QuestsDatabase> questsDatabase;
    bool fueShown = false;
};
