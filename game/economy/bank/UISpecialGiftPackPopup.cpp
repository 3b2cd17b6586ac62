#include "game/economy/bank/UISpecialGiftPackPopup.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/IapController.h"
#include "game/player/GameController.h"

static constexpr int kPacks = 7;

DESCRIBE(UIGiftPackView) {
    type.Base<Component>();
    type.Field("upcoming", &UIGiftPackView::upcoming);
    type.Field("taken", &UIGiftPackView::taken);
}
DESCRIBE(UISpecialGiftPackPopup) {
    type.Base<UIPopupWindow>();
    type.Field("_giftPacks", &UISpecialGiftPackPopup::_giftPacks);
    type.Field("_giftPacks1", &UISpecialGiftPackPopup::_giftPacks1);
    type.Field("_buyButton", &UISpecialGiftPackPopup::_buyButton);
    type.Field("_boughtButton", &UISpecialGiftPackPopup::_boughtButton);
    type.Field("priceText", &UISpecialGiftPackPopup::priceText);
    type.Operation("BuyButtonAction", &UISpecialGiftPackPopup::BuyButtonAction);
}

void UISpecialGiftPackPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    _products.clear();
    for (int i = 1; i <= kPacks; ++i) _products.push_back(IapController::Instance()->GetProduct(FormatText("special_gift_pack{0}", i)));
    InitView();
    QvSDKManager::OnPurchaseSuccess->Remove(this, &UISpecialGiftPackPopup::OnPurchseSuccess);
    QvSDKManager::OnPurchaseSuccess->Add(this, &UISpecialGiftPackPopup::OnPurchseSuccess);
}

void UISpecialGiftPackPopup::CloseWindow() {
    _callback.RaiseAndClear({PopupCallbackType::None});
    UIPopupWindow::CloseWindow();
    QvSDKManager::OnPurchaseSuccess->Remove(this, &UISpecialGiftPackPopup::OnPurchseSuccess);
}

void UISpecialGiftPackPopup::BuyButtonAction() {
    if (!_bought) IapController::Instance()->BuyProductID(_products[static_cast<size_t>(_index)]);
}

void UISpecialGiftPackPopup::OnPurchseSuccess(QvSDKManager::PurchaseResultEventArgs result) {
    if (std::ranges::any_of(_products, [&](const IAPProduct* product) { return product && product->Key == result.Message; })) InitView();
}

void UISpecialGiftPackPopup::InitView() {
    const GameController& game = *GameController::Instance();
    _bought = game.IsSpecialGiftPackBought();
    _index = (game.GetSpecialGiftPackBuyCount() + (_bought ? kPacks - 1 : 0)) % kPacks;
    const IAPProduct* product = _products[static_cast<size_t>(_index)];
    if (priceText) priceText->text = product ? product->GetPriceText() : "";

    for (int i = 0; i < kPacks; ++i) {
        const bool isTaken = i < _index || (i == _index && _bought), isToday = i == _index && !_bought;
        for (auto* views : {&_giftPacks, &_giftPacks1}) {
            UIGiftPackView& view = *(*views)[static_cast<size_t>(i)];
            view.object->SetActive((views == &_giftPacks1) == isToday);
            if (view.upcoming) view.upcoming->SetActive(!isTaken);
            if (view.taken) view.taken->SetActive(isTaken);
        }
    }
    _buyButton->SetActive(!_bought);
    _boughtButton->SetActive(_bought);
}
