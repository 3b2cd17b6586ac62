#pragma once

#include "game/economy/products/ProductsPack.h"
#include "game/match3/windows/UIFailWindow.h"

namespace Products {
class UIBaseProduct;
}

// Offers a pack of help: with each time that the attempt was lost, the next one of a ladder.
class UIOfferFailWindow : public UIFailWindow {
 public:
    Ref<SceneObject> PlusesContainer;
    Ref<SceneObject> BoostersPanel;

    UIOfferFailWindow* SetData(const std::vector<Ref<CollectingTask>>& progress, int failNumber);
    void ButtonPlayAction() override;

 protected:
    virtual const char* PackKey() const = 0;
    virtual bool IsSpecial(const Products::ProductSource& source) const = 0;   // what this window is about
    virtual bool IsFree() const { return false; }
    virtual std::string PriceText(int price) const { return std::to_string(price); }
    virtual void TellBought(int price, int count, int productActionId) = 0;
    virtual const char* SpentOn() const = 0;
    virtual void AfterBuying() {}

    Products::ProductsPackWithPrice* Offer() const;
    void Use(Products::ProductsPackWithPrice& pack, int price, int productActionId);

    int m_FailNumber = 0;   // which pack of the ladder

 private:
    void ClearOffer();

    Ref<Products::NestedProductsPackWithPrice> m_ProductsPack;
    std::vector<Ref<Products::UIBaseProduct>> m_UIProducts;
    std::vector<Ref<SceneObject>> m_Pluses;
};
