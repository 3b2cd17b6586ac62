#include "game/events/DailyBonusController.h"

#include "engine/base/Describe.h"

DESCRIBE(DailyBonusController) { type.Base<Component>(); }
