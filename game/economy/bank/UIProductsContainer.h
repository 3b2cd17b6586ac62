#pragma once

#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/UIProduct.h"
#include "game/ui/lists/UIContainer.h"

// The cards of the bank. They are made once.
class UIProductsContainer : public UIContainer<UIProductBase, IAPProduct*, std::string> {
 public:
    int capacity = 0;                              // so many at most; 0 is no limit
    Ref<UIProductBase> firstTemplate;              // the smallest purse has the button that is seen first

    std::string GetKey(IAPProduct* const& product) const override { return product->Key; }
    UIProductBase* GetInstance(IAPProduct* const&) override { return Clone(IsEmpty() && firstTemplate ? firstTemplate.Get() : elementTemplate.Get()); }
    void UpdateContainer() override;

 protected:
    void Fill(const std::vector<std::shared_ptr<IAPProduct>>& products);
    bool _initialized = false;
};

class UINewProductsContainer : public UIProductsContainer {
 public:
    void UpdateContainer() override;
};
