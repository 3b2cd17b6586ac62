#include "game/park/bonus/DailyBonusData.h"

#include "engine/base/Describe.h"
#include "game/park/bonus/DailyBonusController.h"

DESCRIBE(DailyBonusData) {
    type.Fields<&DailyBonusData::day, &DailyBonusData::lastTime, &DailyBonusData::laterTime, &DailyBonusData::index>();
}

void DailyBonusData::Update() {
    if (!DailyBonusController::HasInstance()) return;
    const DailyBonusController& bonus = *DailyBonusController::Instance();
    lastTime = bonus.lastTime, laterTime = bonus.laterTime;
    if (!bonus.isBegunAnew) day = bonus.day, index = bonus.index;
}
void DailyBonusData::Apply() {
    if (!DailyBonusController::HasInstance()) return;
    DailyBonusController& bonus = *DailyBonusController::Instance();
    bonus.day = day, bonus.lastTime = lastTime, bonus.laterTime = laterTime, bonus.index = index;
    bonus.isBegunAnew = false;
    bonus.Received.reset();   // what waited was another park's
}
