#include "game/economy/products/UIReceiveCurrencyPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIReceiveCurrencyPopup) { type.Base<UIBaseWindow>(); }
