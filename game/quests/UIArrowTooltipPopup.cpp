#include "game/quests/UIArrowTooltipPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIArrowTooltipPopup) { type.Base<UIPopupWindow>(); }
