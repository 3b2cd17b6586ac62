#include "game/economy/Price.h"

#include "engine/base/Describe.h"
#include "game/content/ResourceManager.h"
#include "game/economy/CurrencySettings.h"

DESCRIBE(Price) {
    type.Field("currencyType", &Price::currencyType);
    type.Field("value", &Price::value);
}

Sprite* Price::GetIcon() const {
    CurrencySettings* currencies = ResourceManager::GetCurrencySettings();
    return currencies ? currencies->Find(currencyType).sprite.Get() : nullptr;
}
