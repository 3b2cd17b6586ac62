#include "game/online/SharingManager.h"

#include "engine/base/Describe.h"

DESCRIBE(SharingManager) { type.Base<Component>(); }
