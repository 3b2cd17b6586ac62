#include "game/tutorials/park/FUEController.h"

#include <algorithm>
#include <cctype>

#include "engine/base/TypeInfo.h"
#include "game/save/StorageController.h"

void FUEController::ScheduleFUE(const std::string& name) {
    auto& scheduled = StorageController::Instance()->Progress().ScheduledFUEs;
    if (std::find(scheduled.begin(), scheduled.end(), name) == scheduled.end()) scheduled.push_back(name);
}

bool FUEController::IsFUEScheduled(const std::string& name) const {
    auto& scheduled = StorageController::Instance()->Progress().ScheduledFUEs;
    return std::find(scheduled.begin(), scheduled.end(), name) != scheduled.end();
}
void FUEController::ClearScheduledFUE(const std::string& name) { std::erase(StorageController::Instance()->Progress().ScheduledFUEs, name); }

std::string FUEController::GetUnlockBoosterFUEKey(BoosterType type) {
    std::string key = "unlock_booster_";
    for (char c : FindType(typeid(BoosterType))->EnumName(static_cast<int>(type))) key += static_cast<char>(std::tolower(c));
    return key;
}
