#include "game/economy/shop/ShopController.h"

#include "engine/base/Describe.h"

DESCRIBE(Shop::ShopController) { type.Base<Component>(); }
DESCRIBE(Shop::ShopPacksStorage) {
    type.Base<Asset>();
    type.Field("shopFUEName", &Shop::ShopPacksStorage::shopFUEName);
    type.Field("questIDToUnlockShop", &Shop::ShopPacksStorage::questIDToUnlockShop);
}
