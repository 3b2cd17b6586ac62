#pragma once

#include "game/core/SoftCurrencyType.h"

class Sprite;

// So many of one currency.
struct Price {
    static constexpr int kNone = -1;   // it has no price

    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
    int value = 0;

    Sprite* GetIcon() const;           // none until the currencies are known
};
