#include "game/tutorials/levels/FUESettings.h"

#include "engine/base/Describe.h"

DESCRIBE(FUEMechanic) { type.Base<Asset>(); }
DESCRIBE(FUEItem) { type.Base<Asset>(); }
DESCRIBE(FUESettings) { type.Base<Asset>(); }
