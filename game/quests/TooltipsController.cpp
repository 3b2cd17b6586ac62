#include "game/quests/TooltipsController.h"

#include "engine/base/Describe.h"

DESCRIBE(Tooltips::TooltipsController) { type.Base<Component>(); }
