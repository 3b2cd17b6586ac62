#include "game/economy/bank/IapController.h"

#include "engine/base/Describe.h"

DESCRIBE(IapController) { type.Base<Component>(); }
