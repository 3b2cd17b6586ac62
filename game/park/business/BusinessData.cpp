#include "game/park/business/BusinessData.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/park/business/BuildManager.h"
#include "game/park/business/BusinessKinds.h"

using State = Business::BusinessItem::State;

DESCRIBE(BusinessData::BusinessItem) {
    type.Fields<&BusinessData::BusinessItem::name, &BusinessData::BusinessItem::state,
                &BusinessData::BusinessItem::startTime, &BusinessData::BusinessItem::counter,
                &BusinessData::BusinessItem::day, &BusinessData::BusinessItem::buildZoneID,
                &BusinessData::BusinessItem::level, &BusinessData::BusinessItem::currentProgress>();
}
DESCRIBE(BusinessData) {
    type.Fields<&BusinessData::available, &BusinessData::upgradeFUEWatched, &BusinessData::business>();
}

// Businesses that this version does not know keep their records, and so do all while the park has not made its list.
void BusinessData::Update() {
    auto* manager = Business::BuildManager::HasInstance() ? Business::BuildManager::Instance() : nullptr;
    if (!manager || !manager->settings || manager->items.empty()) return;
    available = manager->available;
    upgradeFUEWatched = manager->upgradeFUEWatched;
    std::erase_if(business, [&](const BusinessItem& record) { return manager->GetItemWithName(record.name); });
    for (auto& item : manager->items) {
        BusinessItem record{.name = item->name, .state = static_cast<int>(item->state), .buildZoneID = manager->SavedZoneOf(*item), .level = item->level};
        if (auto* timed = dynamic_cast<Business::TimedBusinessItem*>(item.get())) record.startTime = timed->startTime;
        if (auto* daily = dynamic_cast<Business::DailyBusinessItem*>(item.get())) {
            record.counter = daily->counter;
            record.day = daily->day;
        }
        if (auto* tent = dynamic_cast<Business::AdsTimedActionBusiness*>(item.get())) record.counter = tent->taken;
        if (auto* upgrade = item->GetCurrentUpgradeItem()) record.currentProgress = upgrade->upgrade.currentProgress;
        business.push_back(std::move(record));
    }
}

// A stand that the story brings. Older games offered it before, for nothing.
static bool IsStillToCome(const Business::BusinessItem& item, const BusinessData::BusinessItem& record) {
    return item.state == State::Gift && record.state == static_cast<int>(State::AvailableFree) && record.startTime == 0;
}

void BusinessData::Apply() {
    auto* manager = Business::BuildManager::Instance();
    if (!manager || !manager->settings) return;
    manager->available = available;
    manager->upgradeFUEWatched = upgradeFUEWatched;
    for (const BusinessItem& record : business) {
        Business::BusinessItem* item = manager->GetItemWithName(record.name);
        if (!item) continue;
        if (auto* timed = dynamic_cast<Business::TimedBusinessItem*>(item)) timed->startTime = record.startTime;
        if (auto* daily = dynamic_cast<Business::DailyBusinessItem*>(item)) {
            daily->counter = record.counter;
            daily->day = record.day;
        }
        if (auto* tent = dynamic_cast<Business::AdsTimedActionBusiness*>(item)) tent->taken = record.counter;
        if (record.state >= 0 && record.state <= static_cast<int>(State::Gift) && !IsStillToCome(*item, record)) item->state = static_cast<State>(record.state);
        item->level = std::clamp(record.level, 0, std::max(item->maxLvl - 1, 0));
        item->buildZoneID = record.buildZoneID;
        if (auto* upgrade = item->GetCurrentUpgradeItem()) upgrade->upgrade.currentProgress = record.currentProgress;
    }
}
