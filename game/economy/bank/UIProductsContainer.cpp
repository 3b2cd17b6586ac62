#include "game/economy/bank/UIProductsContainer.h"

#include "engine/base/Describe.h"
#include "game/economy/bank/IapController.h"

DESCRIBE(UIProductsContainer) {
    UIProductsContainer::DescribeFields(type);
    type.Fields<&UIProductsContainer::capacity, &UIProductsContainer::firstTemplate>();
}
DESCRIBE(UINewProductsContainer) { type.Base<UIProductsContainer>(); }

void UIProductsContainer::Fill(const std::vector<std::shared_ptr<IAPProduct>>& products) {
    _initialized = true;
    for (auto& product : products) {
        if (capacity > 0 && Count() >= capacity) return;
        if (!Contains(product.get())) Add(product.get());   // a key that is there twice is sold once
    }
}

void UIProductsContainer::UpdateContainer() {
    if (_initialized) return;
    Fill(IapController::Instance()->GetAvaliableProducts());
    UIContainer::UpdateContainer();
}
void UINewProductsContainer::UpdateContainer() {
    if (_initialized) return;
    Fill(IapController::Instance()->GetNewAvaliableProducts());
    if (layout) layout->CalculateLayout();
}
