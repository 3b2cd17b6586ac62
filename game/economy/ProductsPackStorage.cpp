#include "game/economy/ProductsPackStorage.h"

#include "engine/base/Describe.h"

DESCRIBE(ProductsPackStorage) { type.Base<Asset>(); }
