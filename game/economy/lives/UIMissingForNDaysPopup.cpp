#include "game/economy/lives/UIMissingForNDaysPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIMissingForNDaysPopup) { type.Base<UIBaseWindow>(); }
