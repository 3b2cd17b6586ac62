#include "game/economy/bank/UIFirstBuyPackPopup.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/IapController.h"

DESCRIBE(UIFirstBuyPackPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIFirstBuyPackPopup::_buyButton, &UIFirstBuyPackPopup::_buyPack>();
    type.Operation("OnBuyButtonClick", &UIFirstBuyPackPopup::OnBuyButtonClick);
    type.Operation("BuyButtonAction", &UIFirstBuyPackPopup::BuyButtonAction);
}

void UIFirstBuyPackPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    _products.clear();
    for (const char* key : {"first_buy_pack3", "first_buy_pack2", "first_buy_pack1"}) _products.push_back(IapController::Instance()->GetProduct(key));
    OnBuyButtonClick(0);
    QvSDKManager::OnPurchaseSuccess->Listen(this, &UIFirstBuyPackPopup::OnPurchseSuccess);
}

void UIFirstBuyPackPopup::CloseWindow() {
    _callback.RaiseAndClear({PopupCallbackType::None});
    UIPopupWindow::CloseWindow();
    QvSDKManager::OnPurchaseSuccess->Remove(this, &UIFirstBuyPackPopup::OnPurchseSuccess);
}

void UIFirstBuyPackPopup::OnBuyButtonClick(int index) {
    _index = index;
    for (int i = 0; i < static_cast<int>(std::min(_buyButton.size(), _buyPack.size())); ++i) {
        const auto& looks = _buyButton[static_cast<size_t>(i)]->Children();
        looks[0]->SetActive(i != index);
        looks[1]->SetActive(i == index);
        _buyPack[static_cast<size_t>(i)]->SetActive(i == index);
    }
}

void UIFirstBuyPackPopup::BuyButtonAction() {
    if (_index >= 0 && _index < static_cast<int>(_products.size())) IapController::Instance()->BuyProductID(_products[static_cast<size_t>(_index)]);
}

void UIFirstBuyPackPopup::OnPurchseSuccess(QvSDKManager::PurchaseResultEventArgs result) {
    if (std::ranges::none_of(_products, [&](const IAPProduct* product) { return product && product->Key == result.Message; })) return;
    CloseWindow();
}
