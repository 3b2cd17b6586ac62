#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "game/core/MonoSingleton.h"
#include "game/park/business/BusinessItem.h"
#include "game/park/business/BusinessSettings.h"

namespace Business {

class BuildZone;
class UIBuildPanel;

// The stands of the park and the places for them. It leads the player through placing one: the house floats over a free
// place of its size, he tries others, and confirms or leaves it. Nobody pays before he confirms.
class BuildManager : public MonoSingleton<BuildManager> {
 public:
    bool available = false;              // the story has opened the businesses
    bool upgradeFUEWatched = false;
    std::vector<Ref<BuildZone>> zones;   // those that are in the park now
    std::vector<std::unique_ptr<BusinessItem>> items;
    Ref<BusinessSettings> settings;      // none until the list of businesses was read
    bool buildMode = false;              // he chooses among several places
    Ref<BusinessBuilding> businessBuilding;      // that is placed, or was the last one
    BusinessItem* currentBusinessItem = nullptr; // for which he went to play a level

    bool IsAvailable();                  // looks whether it has, by now

    // --- the start of the game, in this order, with the save between the last two
    void Init() override;
    void OnInit();
    void LoadItemsList();
    void LoadBuildings();                // as soon as the park has places

    BusinessItem* GetItemWithName(std::string_view name) const;
    BuildZone* FindBuildZoneByID(int id) const;
    std::vector<BuildZone*> CandidateZones(const BusinessItem& item) const;   // free ones of its size, and its own
    bool IsPlacing() const { return isPlacing; }                              // the bar is open
    int SavedZoneOf(const BusinessItem& item) const;                          // where it stood before he began to move it

    static inline WorldValue<Event<>> OnBuilt;                   // the player has placed one

    // --- placing
    void StartBuild(BusinessItem& item);
    void StartMove(BusinessItem& item);
    void ConfirmBuild();
    void Cancel();
    void Remove();
    void ForceBuild(BusinessItem& item, int zoneId);             // by the story
    void ForceBuild(std::string_view businessName, int zoneId);

    void TryIncreaseCurrentBusinessItemProgress();               // a level was won
    void ShowZonesFullPopup();

    void AddZone(BuildZone* zone);
    void RemoveZone(BuildZone* zone);

 private:
    Routine LoadWhenThereArePlaces();
    void PlaceSaved();
    void PlaceSaved(BusinessItem& item);
    UIBuildPanel* BuildPanel() const;
    void TakeBuilding(BusinessItem& item);
    void LeaveUnfinished();
    void EndBuildMode();

    Ref<BuildZone> _lastBuildZone;       // from where it is being moved
    RoutineHandle loading;
    bool isPlacing = false;
};

}   // namespace Business
