#include "game/player/CurrencySettings.h"

#include "engine/base/Describe.h"

using Item = CurrencySettings::CurrencySettingsItem;

DESCRIBE(CurrencySettings::CurrencySettingsItem) {
    type.Fields<&Item::type, &Item::sprite, &Item::startValue, &Item::effect>();
}
DESCRIBE(CurrencySettings) {
    type.Base<Asset>();
    type.Fields<&CurrencySettings::availableCurrency, &CurrencySettings::additionalCurrency>();
}

static Item FindIn(const std::vector<Item>& items, SoftCurrencyType type) {
    for (const Item& item : items)
        if (item.type == type) return item;
    return {};
}

bool CurrencySettings::HasItem(SoftCurrencyType type) const {
    for (const Item& item : availableCurrency)
        if (item.type == type && item.sprite) return true;
    return false;
}
Item CurrencySettings::Find(SoftCurrencyType type) const { return FindIn(availableCurrency, type); }
Sprite* CurrencySettings::FindSprite(SoftCurrencyType type) const { return FindIn(additionalCurrency, type).sprite; }
SceneObject* CurrencySettings::FindEffect(SoftCurrencyType type) const {
    if (SceneObject* effect = FindIn(availableCurrency, type).effect) return effect;
    return FindIn(additionalCurrency, type).effect;
}
