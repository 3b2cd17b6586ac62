#include "game/economy/products/ProductsPack.h"

#include "engine/base/Describe.h"

DESCRIBE(Products::BaseProductsPack) {
    type.Base<Asset>();
    type.Field("m_Key", &Products::BaseProductsPack::m_Key);
    type.Field("m_SourceId", &Products::BaseProductsPack::m_SourceId);
    type.Field("m_SourceTypeId", &Products::BaseProductsPack::m_SourceTypeId);
}
DESCRIBE(Products::ProductsPack) {
    type.Base<Products::BaseProductsPack>();
    type.Field("m_Products", &Products::ProductsPack::m_Products);
}
DESCRIBE(Products::ProductsPackWithPrice) {
    type.Base<Products::ProductsPack>();
    type.Field("m_Price", &Products::ProductsPackWithPrice::m_Price);
}
DESCRIBE(Products::NestedProductsPackWithPrice) {
    type.Base<Products::BaseProductsPack>();
    type.Field("m_ChildPacks", &Products::NestedProductsPackWithPrice::m_ChildPacks);
}

namespace Products {

void ProductsPack::WhenLoaded() {
    for (auto& product : m_Products) product->m_ParentProductsPack = this;
}
void ProductsPack::Use() {
    for (auto& product : m_Products) product->Use();
}
void ProductsPack::Track(int productActionId) {
    for (auto& product : m_Products) product->Track(productActionId);
}
void ProductsPack::Track(int productActionId, const std::string& adsPlacement) {
    for (auto& product : m_Products) product->Track(productActionId, adsPlacement);
}

// What a child gives is reported as given by the whole.
const std::vector<Ref<ProductsPackWithPrice>>& NestedProductsPackWithPrice::ChildPacks() {
    for (auto& child : m_ChildPacks)
        if (child) child->m_SourceId = m_SourceId, child->m_SourceTypeId = m_SourceTypeId;
    return m_ChildPacks;
}
void NestedProductsPackWithPrice::Use() {
    for (auto& child : m_ChildPacks) child->Use();
}
void NestedProductsPackWithPrice::Track(int productActionId) {
    for (auto& child : m_ChildPacks) child->Track(productActionId);
}
void NestedProductsPackWithPrice::Track(int productActionId, const std::string& adsPlacement) {
    for (auto& child : m_ChildPacks) child->Track(productActionId, adsPlacement);
}

}   // namespace Products
