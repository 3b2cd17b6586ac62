#include "game/park/LocationAssetManager.h"

#include "engine/base/Describe.h"

DESCRIBE(LocationAssetManager) { type.Base<Component>(); }
