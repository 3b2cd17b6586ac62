#pragma once

#include <string>

#include "game/economy/shop/ShopStatus.h"

namespace Shop {

// Something that the park's shop sells.
struct ShopItem {
    std::string key;
    Status status = Status::locked;
    virtual ~ShopItem() = default;
};

// A new look for a building.
struct BuildingShopItem : ShopItem {
    std::string buildingName;
    std::string skinName;
};

}   // namespace Shop
