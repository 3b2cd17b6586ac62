#include "game/economy/UIMissingForNDaysPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIMissingForNDaysPopup) { type.Base<UIBaseWindow>(); }
