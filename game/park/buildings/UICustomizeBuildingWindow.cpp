#include "game/park/buildings/UICustomizeBuildingWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UICustomizeBuildingWindow) { type.Base<UIBaseWindow>(); }
DESCRIBE(UICustomizeBuildingShopWindow) { type.Base<UIBaseWindow>(); }
