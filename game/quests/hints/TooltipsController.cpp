#include "game/quests/hints/TooltipsController.h"

#include "engine/base/Describe.h"

DESCRIBE(Tooltips::TooltipsController) { type.Base<Component>(); }
