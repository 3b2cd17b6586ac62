#include "game/economy/bank/UISpecialGiftPackPopup.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/IapController.h"
#include "game/player/Player.h"

static constexpr int kPacks = 7;

DESCRIBE(UIGiftPackView) {
    type.Base<Component>();
    type.Fields<&UIGiftPackView::upcoming, &UIGiftPackView::taken>();
}
DESCRIBE(UISpecialGiftPackPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UISpecialGiftPackPopup::_giftPacks, &UISpecialGiftPackPopup::_giftPacks1,
                &UISpecialGiftPackPopup::_buyButton, &UISpecialGiftPackPopup::_boughtButton,
                &UISpecialGiftPackPopup::priceText>();
    type.Operation("BuyButtonAction", &UISpecialGiftPackPopup::BuyButtonAction);
}

void UISpecialGiftPackPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    _products.clear();
    for (int i = 1; i <= kPacks; ++i) _products.push_back(IapController::Instance()->GetProduct(FormatText("special_gift_pack{0}", i)));
    InitView();
    QvSDKManager::OnPurchaseSuccess->Listen(this, &UISpecialGiftPackPopup::OnPurchseSuccess);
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
    const Player& player = *Player::Instance();
    _bought = player.IsSpecialGiftPackBought();
    _index = (player.GetSpecialGiftPackBuyCount() + (_bought ? kPacks - 1 : 0)) % kPacks;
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
