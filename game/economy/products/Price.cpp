#include "game/economy/products/Price.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/player/CurrencySettings.h"

DESCRIBE(Price) {
    type.Fields<&Price::currencyType, &Price::value>();
}

Sprite* Price::GetIcon() const {
    CurrencySettings* currencies = ResourceManager::GetCurrencySettings();
    return currencies ? currencies->Find(currencyType).sprite.Get() : nullptr;
}
