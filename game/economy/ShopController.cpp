#include "game/economy/ShopController.h"

#include "engine/base/Describe.h"

DESCRIBE(Shop::ShopController) { type.Base<Component>(); }
