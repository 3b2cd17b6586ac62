#pragma once

#include <memory>
#include <vector>

#include "game/economy/products/Product.h"

namespace Products {

// Things that the player is given together.
class BaseProductsPack : public Asset {
 public:
    std::string m_Key;         // by which the storage finds it
    std::string m_SourceId;    // these two for the back office
    int m_SourceTypeId = 0;

    virtual const std::string& Key() const { return m_Key; }
    virtual void Use() {}
    virtual void Track(int /*productActionId*/) {}
    virtual void Track(int /*productActionId*/, const std::string& /*adsPlacement*/) {}
};

class ProductsPack : public BaseProductsPack {
 public:
    std::vector<std::shared_ptr<Product>> m_Products;

    const std::vector<std::shared_ptr<Product>>& Products() const { return m_Products; }

    void Use() override;
    void Track(int productActionId) override;
    void Track(int productActionId, const std::string& adsPlacement) override;
    void WhenLoaded() override;
};

class ProductsPackWithPrice : public ProductsPack {
 public:
    int m_Price = 0;           // in coins

    int Price() const { return m_Price; }
};

// A ladder of offers: each time the next one.
class NestedProductsPackWithPrice : public BaseProductsPack {
 public:
    std::vector<Ref<ProductsPackWithPrice>> m_ChildPacks;

    const std::vector<Ref<ProductsPackWithPrice>>& ChildPacks();

    void Use() override;
    void Track(int productActionId) override;
    void Track(int productActionId, const std::string& adsPlacement) override;
    void WhenLoaded() override { ChildPacks(); }
};

}   // namespace Products
