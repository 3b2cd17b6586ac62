#pragma once

#include <memory>
#include <vector>

#include "game/core/WeightedRandom.h"
#include "game/economy/products/Product.h"

namespace Products {

// Things that the player is given together.
class BaseProductsPack : public Asset {
 public:
    std::string m_Key;         // by which the storage finds it
    std::string m_SourceId;    // these two for the back office
    int m_SourceTypeId = 0;

    virtual const std::string& Key() { return m_Key; }
    virtual const std::string& SourceId() { return m_SourceId; }
    virtual void SetSourceId(const std::string& value) { m_SourceId = value; }
    virtual int SourceTypeId() { return m_SourceTypeId; }
    virtual void SetSourceTypeId(int value) { m_SourceTypeId = value; }
    virtual std::vector<std::shared_ptr<BaseProduct>> GetBaseProducts() { return {}; }
    virtual void Use() {}
    virtual void Track(int /*productActionId*/) {}
    virtual void Track(int /*productActionId*/, const std::string& /*adsPlacement*/) {}
};

template <class P>
class BaseGenericProductsPack : public BaseProductsPack {
 public:
    std::vector<std::shared_ptr<P>> m_Products;

    const std::vector<std::shared_ptr<P>>& Products() const { return m_Products; }

    std::vector<std::shared_ptr<BaseProduct>> GetBaseProducts() override { return {m_Products.begin(), m_Products.end()}; }
    void Use() override {
        for (auto& product : m_Products) product->Use();
    }
    void Track(int productActionId) override {
        for (auto& product : m_Products) product->Track(productActionId);
    }
    void Track(int productActionId, const std::string& adsPlacement) override {
        for (auto& product : m_Products) product->Track(productActionId, adsPlacement);
    }
    void WhenLoaded() override {
        for (auto& product : m_Products)
            if (product) product->m_ParentProductsPack = this;
    }
};

// The usual one, also for whatever is new: content says what is in it, and windows show it with the views of its products.
class ProductsPack : public BaseGenericProductsPack<Product> {};

class ProductsPackWithLevel : public ProductsPack {
 public:
    int m_Level = 0;
    int Level() const { return m_Level; }
};
class ProductsPackWithPrice : public ProductsPack {
 public:
    int m_Price = 0;           // in coins
    int Price() const { return m_Price; }
};
class ProductsPackWithWeight : public ProductsPack, public IWeightObject {
 public:
    float m_Weight = 0;
    float Weight() const override { return m_Weight; }
};

// One of its products is drawn, by their weights.
class WeightedProductsPack : public BaseGenericProductsPack<WeightedProduct> {
 public:
    WeightedList<std::shared_ptr<WeightedProduct>> m_WeightedProducts;
    int m_RandomIndex = -1;    // of the one drawn last

    WeightedList<std::shared_ptr<WeightedProduct>>& WeightedProducts() { return m_WeightedProducts; }
    virtual int RandomIndex() { return m_RandomIndex; }   // spare
    virtual void SetRandomIndex(int value) { m_RandomIndex = value; }
    void WhenLoaded() override;
};

// A pack of packs. What a child gives is reported as given by the whole.
template <class Child>
class NestedProductsPack : public BaseProductsPack {
 public:
    std::vector<Ref<Child>> m_ChildPacks;

    const std::vector<Ref<Child>>& ChildPacks() {
        for (auto& child : m_ChildPacks)
            if (child) child->SetSourceId(SourceId()), child->SetSourceTypeId(SourceTypeId());
        return m_ChildPacks;
    }
    void Use() override {
        for (auto& child : m_ChildPacks) child->Use();
    }
    void Track(int productActionId) override {
        for (auto& child : m_ChildPacks) child->Track(productActionId);
    }
    void Track(int productActionId, const std::string& adsPlacement) override {
        for (auto& child : m_ChildPacks) child->Track(productActionId, adsPlacement);
    }
    void WhenLoaded() override { ChildPacks(); }
};

// Ladders: each time the next one, or the one for the player's level.
class NestedProductsPackWithLevel : public NestedProductsPack<ProductsPackWithLevel> {};
class NestedProductsPackWithPrice : public NestedProductsPack<ProductsPackWithPrice> {};
// Bought in a level: reported by the kind of level, unless it names its own.
class NestedMatch3ProductsPackWithPrice : public NestedProductsPackWithPrice {
 public:
    int SourceTypeId() override;
};
class NestedProductsPackWithWeight : public NestedProductsPack<ProductsPackWithWeight> {
 public:
    WeightedList<Ref<ProductsPackWithWeight>> m_WeightedPacks;
    WeightedList<Ref<ProductsPackWithWeight>>& WeightedPacks() { return m_WeightedPacks; }
    void WhenLoaded() override;
};

// One product from each of its packs.
class NestedWeightedProductsPack : public NestedProductsPack<WeightedProductsPack> {
 public:
    // The same ones again for the indexes of an earlier draw; otherwise a new draw, which is written there.
    virtual std::vector<std::shared_ptr<Product>> GetWeightedProducts(std::vector<int>& indexes);

 private:
    std::vector<std::shared_ptr<Product>> GetProductsByIndexes(const std::vector<int>& indexes);
    std::vector<std::shared_ptr<Product>> GetRandomProductsByIndexes(std::vector<int>& indexes);
};

// Another pack for each group of players. It asks anew at every call.
class ABProductsPack : public BaseProductsPack {
 public:
    std::string packId;        // of the scenario
    std::vector<Ref<BaseProductsPack>> packs;

    BaseProductsPack* GetProductsPack();
    template <class T>
    T* GetProductsPack() { return dynamic_cast<T*>(GetProductsPack()); }

    const std::string& Key() override;
    const std::string& SourceId() override;
    void SetSourceId(const std::string& value) override;
    int SourceTypeId() override;
    void SetSourceTypeId(int value) override;
    std::vector<std::shared_ptr<BaseProduct>> GetBaseProducts() override;
    void Use() override;
    void Track(int productActionId) override;
    void Track(int productActionId, const std::string& adsPlacement) override;
};

}   // namespace Products
