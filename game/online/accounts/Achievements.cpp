#include "game/online/accounts/Achievements.h"

#include "engine/base/Describe.h"

DESCRIBE(Achievements) { type.Base<Component>(); }
