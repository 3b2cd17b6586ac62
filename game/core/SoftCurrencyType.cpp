#include "game/core/SoftCurrencyType.h"

#include "engine/base/Describe.h"

DESCRIBE(SoftCurrencyType) {
    type.Value("Stars", SoftCurrencyType::Stars);
    type.Value("Coins", SoftCurrencyType::Coins);
    type.Value("Materials", SoftCurrencyType::Materials);
    type.Value("Food", SoftCurrencyType::Food);
    type.Value("Hallowen", SoftCurrencyType::Hallowen);
    type.Value("NewYear2017", SoftCurrencyType::NewYear2017);
    type.Value("BrambuBirthday", SoftCurrencyType::BrambuBirthday);
}
