#include "game/player/BoostersSettings.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(BoostersSettings::BoosterItem) {
    type.Fields<&BoostersSettings::BoosterItem::prefabAsset, &BoostersSettings::BoosterItem::type,
                &BoostersSettings::BoosterItem::minMatch3Level, &BoostersSettings::BoosterItem::autoReward,
                &BoostersSettings::BoosterItem::discount, &BoostersSettings::BoosterItem::price>();
}
DESCRIBE(BoostersSettings) {
    type.Base<Asset>();
    type.Field<&BoostersSettings::boosterItems>();
}

static constexpr int kNotForSale = 9999;

int BoostersSettings::BoosterItem::Price(int index) const {
    if (price.empty()) return kNotForSale;
    return price[std::min(static_cast<size_t>(std::max(index, 0)), price.size() - 1)];
}

BoostersSettings::BoostersSettings() {
    for (int type = 0; type < kBoosterTypes; ++type) boosterItems.push_back({.type = static_cast<BoosterType>(type)});
}

void BoostersSettings::WhenLoaded() {
    for (const BoosterItem& item : boosterItems) {
        const int number = static_cast<int>(item.type);
        if (item.price.empty()) Log::Error("{}: booster {} has no price", name, number);
        if (item.price.size() != item.discount.size()) Log::Error("{}: booster {} needs a discount for each price", name, number);
    }
}

const BoostersSettings::BoosterItem* BoostersSettings::GetBoosterItem(BoosterType type) const {
    for (const BoosterItem& item : boosterItems)
        if (item.type == type) return &item;
    return nullptr;
}

int BoostersSettings::GetBoosterPrice(BoosterType type, int stage) const {
    const BoosterItem* item = GetBoosterItem(type);
    return item ? item->Price(stage) : kNotForSale;
}

int BoostersSettings::GetBoosterPriceSingle(BoosterType type) const {
    int price = GetBoosterPrice(type);
    return price == kNotForSale ? price : static_cast<int>(std::lround(price / 3.0));
}

int BoostersSettings::GetBoosterMinMatch3Level(BoosterType type) const {
    const BoosterItem* item = GetBoosterItem(type);
    return item ? item->minMatch3Level : 0;
}

bool BoostersSettings::IsNewBoosterUnlocked(int currentLevel, BoosterType& type) const {
    for (const BoosterItem& item : boosterItems)
        if (item.autoReward && item.minMatch3Level == currentLevel) return type = item.type, true;
    type = BoosterType::Lightning;
    return false;
}
