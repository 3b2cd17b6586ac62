#pragma once

#include <string>

#include "game/core/EventManager.h"
#include "game/core/WeightedRandom.h"
#include "game/economy/products/ProductSource.h"

namespace Products {

class BaseProductsPack;

// What the back office calls the ways to a product.
constexpr int kBoughtForCoins = 3, kGranted = 8;

// So many of one thing. Packs hold them; they are given again and again, and never used up.
class BaseProduct {
 public:
    int m_Count = 0;
    Ref<BaseProductsPack> m_ParentProductsPack;   // the pack says so

    virtual ~BaseProduct() = default;
    int Count() const { return m_Count; }

    virtual void Use() = 0;
    virtual bool CanBeUsed() = 0;                 // Use doesn't ask
    virtual void Track(int productActionId) = 0;
    virtual void Track(int productActionId, const std::string& adsPlacement) = 0;
    virtual void Track(int productActionId, int coins) = 0;
};

class Product : public BaseProduct {
 public:
    Ref<ProductSource> m_Source;

    ProductSource* Source() const { return m_Source ? m_Source->ForNow() : nullptr; }

    void Use() override { Source()->DoAction(m_Count); }
    bool CanBeUsed() override { return Source()->CanBeDone(); }
    void Track(int productActionId) override;
    void Track(int productActionId, const std::string& adsPlacement) override;
    void Track(int productActionId, int coins) override;
};

// One of several that are drawn by lot.
class WeightedProduct : public Product, public IWeightObject {
 public:
    float m_Weight = 0;
    float Weight() const override { return m_Weight; }
};

// Whoever wants to hear of everything that the player gets.
struct IProductHandler : virtual Core::IEventHandler {
    virtual void TrackProductMovement(const Product& product, int productActionId) = 0;
    virtual void TrackProductMovement(const Product& product, int productActionId, const std::string& adsPlacement) = 0;
    virtual void TrackProductMovement(const Product& product, int productActionId, int coins) = 0;
};

}   // namespace Products
