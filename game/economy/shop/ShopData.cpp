#include "game/economy/shop/ShopData.h"

#include "engine/base/Describe.h"

DESCRIBE(Shop::Status) {
    type.Value("unlocked", Shop::Status::unlocked);
    type.Value("locked", Shop::Status::locked);
    type.Value("bought", Shop::Status::bought);
}
DESCRIBE(ShopData::ShopItemData) {
    type.Field("key", &ShopData::ShopItemData::key);
    type.Field("status", &ShopData::ShopItemData::status);
}
DESCRIBE(ShopData) {
    type.Field("isAvailable", &ShopData::isAvailable);
    type.Field("isShopFUEWatched", &ShopData::isShopFUEWatched);
    type.Field("shopItems", &ShopData::shopItems);
}
