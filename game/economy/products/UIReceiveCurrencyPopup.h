#pragma once

#include "game/core/SoftCurrencyType.h"
#include "game/ui/windows/UIBaseWindow.h"

// Tells how the player comes to more of a currency.
class UIReceiveCurrencyPopup : public UIBaseWindow {
 public:
    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
};
