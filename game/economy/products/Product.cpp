#include "game/economy/products/Product.h"

#include "engine/base/Describe.h"
#include "game/economy/products/ProductsPack.h"

DESCRIBE(Products::BaseProduct) { type.Field<&Products::BaseProduct::m_Count>(); }
DESCRIBE(Products::Product) {
    type.Base<Products::BaseProduct>();
    type.Field<&Products::Product::m_Source>();
}
DESCRIBE(Products::WeightedProduct) {
    type.Base<Products::Product>();
    type.Field<&Products::WeightedProduct::m_Weight>();
}

namespace Products {

void Product::Track(int productActionId) {
    Core::EventManager::Notify<IProductHandler>([&](auto& handler) { handler.TrackProductMovement(*this, productActionId); });
}
void Product::Track(int productActionId, const std::string& adsPlacement) {
    Core::EventManager::Notify<IProductHandler>([&](auto& handler) { handler.TrackProductMovement(*this, productActionId, adsPlacement); });
}
void Product::Track(int productActionId, int coins) {
    Core::EventManager::Notify<IProductHandler>([&](auto& handler) { handler.TrackProductMovement(*this, productActionId, coins); });
}

}   // namespace Products
