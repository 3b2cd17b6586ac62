#include "game/economy/products/ProductsPackStorage.h"

#include "engine/base/Describe.h"

DESCRIBE(ProductsPackStorage) {
    type.Base<Asset>();
    type.Field<&ProductsPackStorage::m_Packs>();
}

Products::BaseProductsPack* ProductsPackStorage::Find(std::string_view key) const {
    for (auto& pack : m_Packs)
        if (pack && pack->Key() == key) return pack;
    return nullptr;
}
