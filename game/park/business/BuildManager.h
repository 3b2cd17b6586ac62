#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/MonoSingleton.h"
#include "game/park/business/BusinessItem.h"

namespace Business {

class BusinessSettings : public Asset {
 public:
    std::string upgradeFUEKey = "upgrade_business";
    std::string buildingFUEName = "HotDogBus";
    std::string questIDToUnlockBusiness = "Tut7StartNewDay";
};

// The businesses of the park. There are none yet.
class BuildManager : public MonoSingleton<BuildManager> {
 public:
    bool available = false;
    bool upgradeFUEWatched = false;
    std::vector<std::unique_ptr<BusinessItem>> items;
    Ref<BusinessSettings> settings;

    void OnInit() {}
    void LoadBuildings() {}
    void TryIncreaseCurrentBusinessItemProgress() {}
};

}   // namespace Business
