#include "game/online/friends/RequestsManager.h"

#include "engine/base/Describe.h"

DESCRIBE(RequestsManager) { type.Base<Component>(); }
