#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/MonoSingleton.h"
#include "game/economy/shop/ShopItem.h"

namespace Shop {

class ShopPacksStorage : public Asset {
 public:
    std::string shopFUEName = "open_shop";
    std::string questIDToUnlockShop;
};

// The shop of the park. It sells nothing yet.
class ShopController : public MonoSingleton<ShopController> {
 public:
    Ref<ShopPacksStorage> shopPacksStorage;
    bool isAvailable = false;
    bool isShopFUEWatched = false;
    std::vector<std::unique_ptr<ShopItem>> shopItems;
};

}   // namespace Shop
