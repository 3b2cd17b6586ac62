#include "game/park/business/BuildManager.h"

#include "engine/base/Describe.h"

DESCRIBE(Business::BuildManager) { type.Base<Component>(); }
DESCRIBE(Business::BusinessSettings) {
    type.Base<Asset>();
    type.Field("upgradeFUEKey", &Business::BusinessSettings::upgradeFUEKey);
    type.Field("buildingFUEName", &Business::BusinessSettings::buildingFUEName);
    type.Field("questIDToUnlockBusiness", &Business::BusinessSettings::questIDToUnlockBusiness);
}
