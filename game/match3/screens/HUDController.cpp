/*
 * Describes HUDController to the engine by its base alone, with no fields listed.
 */
#include "game/match3/screens/HUDController.h"

#include "engine/base/Describe.h"

DESCRIBE(HUDController) { type.Base<Component>(); }
