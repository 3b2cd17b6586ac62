#include "game/quests/hints/UIArrowTooltipPopup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIArrowTooltipPopup) { type.Base<UIPopupWindow>(); }
