#pragma once

#include <string_view>
#include <vector>

#include "game/economy/products/ProductsPack.h"

// All packs of things that the player can be given.
class ProductsPackStorage : public Asset {
 public:
    static ProductsPackStorage* Instance();   // none until the settings are in

    std::vector<Ref<Products::BaseProductsPack>> m_Packs;

    // The first one with that key; none, too, when it is of another kind.
    template <class T = Products::BaseProductsPack>
    T* GetPack(std::string_view key) const { return dynamic_cast<T*>(Find(key)); }

 private:
    Products::BaseProductsPack* Find(std::string_view key) const;
};
