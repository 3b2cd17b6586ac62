#include "game/events/bonus/DailyBonusController.h"

#include "engine/base/Describe.h"

DESCRIBE(DailyBonusController) { type.Base<Component>(); }
