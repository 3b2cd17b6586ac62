#include "game/save/SaveUserData.h"

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"

DESCRIBE(SaveUserData) {
    type.Fields<&SaveUserData::progressData, &SaveUserData::questData, &SaveUserData::buildingData,
                &SaveUserData::businessData, &SaveUserData::characterData, &SaveUserData::areaData,
                &SaveUserData::adsData, &SaveUserData::requestData, &SaveUserData::userData, &SaveUserData::iapData,
                &SaveUserData::adjustData, &SaveUserData::mailData, &SaveUserData::fueData, &SaveUserData::abData,
                &SaveUserData::shopData, &SaveUserData::trainingData, &SaveUserData::eventData,
                &SaveUserData::dailyBonusData>();
}

SaveUserData::SaveUserData(bool init) {
    if (init) progressData.InitCurrency();
}

// Adverts come after purchases here, not where they stand in the file. A part that fails stays as it is, and the others
// go on: one odd record must not cost the player the rest.
static void ForEachPart(SaveUserData& save, void (BaseData::*call)()) {
    for (BaseData* part : std::initializer_list<BaseData*>{
             &save.progressData, &save.questData, &save.buildingData, &save.businessData, &save.characterData, &save.areaData,
             &save.requestData, &save.userData, &save.iapData, &save.adsData, &save.adjustData, &save.mailData, &save.fueData,
             &save.abData, &save.shopData, &save.trainingData, &save.eventData, &save.dailyBonusData})
        try {
            (part->*call)();
        } catch (...) {
            const BaseData& failed = *part;
            LogError(std::current_exception(), FindType(typeid(failed))->name);
        }
}

void SaveUserData::Update() { ForEachPart(*this, &BaseData::Update); }
void SaveUserData::Apply() { ForEachPart(*this, &BaseData::Apply); }
std::string SaveUserData::ToText() const { return ToJson(*this); }
