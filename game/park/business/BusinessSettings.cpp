#include "game/park/business/BusinessSettings.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/texts/Language.h"
#include "game/park/business/BusinessConstants.h"
#include "game/park/business/BusinessKinds.h"

using namespace Business;

DESCRIBE(Business::BusinessNode) {
    type.Fields<&BusinessNode::businessName, &BusinessNode::maxLvl, &BusinessNode::price, &BusinessNode::buildType>();
    type.Field("category", &BusinessNode::type);   // "type" says what kind of node it is
    type.Fields<&BusinessNode::currencyType, &BusinessNode::state, &BusinessNode::upgrades>();
}
DESCRIBE(Business::TimedBusinessNode) {
    type.Base<BusinessNode>();
    type.Field<&TimedBusinessNode::time>();
}
DESCRIBE(Business::TimedCurrencyBusinessNode) {
    type.Base<TimedBusinessNode>();
    type.Fields<&TimedCurrencyBusinessNode::incomeCurrencyType, &TimedCurrencyBusinessNode::income>();
}
DESCRIBE(Business::TimedActionBusinessNode) {
    type.Base<TimedBusinessNode>();
    type.Field<&TimedActionBusinessNode::storeIcon>();
}
DESCRIBE(Business::LivesTimedActionBusinessNode) {
    type.Base<TimedBusinessNode>();
    type.Field<&LivesTimedActionBusinessNode::storeIcon>();
}
DESCRIBE(Business::AdsTimedActionBusinessNode) {
    type.Base<TimedBusinessNode>();
    type.Field<&AdsTimedActionBusinessNode::storeIcon>();
}
DESCRIBE(Business::DailyActionBusinessNode) {
    type.Base<BusinessNode>();
    type.Field<&DailyActionBusinessNode::maxCount>();
}
DESCRIBE(Business::DailyCurrencyBusinessNode) {
    type.Base<BusinessNode>();
    type.Fields<&DailyCurrencyBusinessNode::maxCount, &DailyCurrencyBusinessNode::incomeCurrencyType,
                &DailyCurrencyBusinessNode::income>();
}
DESCRIBE(Business::BusinessSettings) {
    type.Base<Asset>();
    type.Fields<&BusinessSettings::upgradeFUEKey, &BusinessSettings::buildingFUEName,
                &BusinessSettings::questIDToUnlockBusiness, &BusinessSettings::businessList>();
}

std::string Business::BusinessText(const std::string& key) { return Language::Get(key, BusinessConstants::SHEET_BUSINESS); }

// Steps that the player has done belong to him and not to the settings, so the item has upgrades of its own.
void BusinessNode::Fill(BusinessItem& item) const {
    item.name = businessName;
    item.maxLvl = maxLvl;
    item.price = price;
    item.buildType = buildType;
    item.type = type;
    item.currencyType = currencyType;
    item.state = state;
    for (auto& upgrade : upgrades) item.upgrades.push_back(std::make_shared<UpgradableItemWithConditions>(*upgrade));
}

std::unique_ptr<BusinessItem> TimedCurrencyBusinessNode::GetBuilding() const {
    auto item = Make<TimedCurrencyBusiness>();
    item->time = time;
    item->incomeCurrencyType = incomeCurrencyType;
    item->income = income;
    return item;
}

std::unique_ptr<BusinessItem> TimedActionBusinessNode::GetBuilding() const {
    auto item = Make<TimedActionBusiness>();
    item->time = time;
    item->storeIcon = storeIcon;
    return item;
}

std::unique_ptr<BusinessItem> LivesTimedActionBusinessNode::GetBuilding() const {
    auto item = Make<LivesTimedActionBusiness>();
    item->time = time;
    item->storeIcon = storeIcon;
    return item;
}

std::unique_ptr<BusinessItem> AdsTimedActionBusinessNode::GetBuilding() const {
    auto item = Make<AdsTimedActionBusiness>();
    item->time = time;
    item->storeIcon = storeIcon;
    return item;
}

std::unique_ptr<BusinessItem> DailyActionBusinessNode::GetBuilding() const {
    auto item = Make<DailyActionBusiness>();
    item->maxCount = maxCount;
    return item;
}

std::unique_ptr<BusinessItem> DailyCurrencyBusinessNode::GetBuilding() const {
    auto item = Make<DailyCurrencyBusiness>();
    item->maxCount = maxCount;
    item->incomeCurrencyType = incomeCurrencyType;
    item->income = income;
    return item;
}

void BusinessSettings::SetBusinessItems(std::vector<std::unique_ptr<BusinessItem>>& items) const {
    for (auto& node : businessList) {
        if (!node || node->businessName == "AdsBanner") continue;
        if (auto item = node->GetBuilding()) items.push_back(std::move(item));
        else Log::Error("The business {} is of no kind that can be built", node->businessName);
    }
}
