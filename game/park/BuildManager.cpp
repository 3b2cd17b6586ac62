#include "game/park/BuildManager.h"

#include "engine/base/Describe.h"

DESCRIBE(Business::BuildManager) { type.Base<Component>(); }
