#include "game/economy/lives/UILivesFullPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UILivesFullPopup) { type.Base<UIPopupWindow>(); }
