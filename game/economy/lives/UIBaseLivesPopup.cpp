#include "game/economy/lives/UIBaseLivesPopup.h"

#include "engine/base/Describe.h"
#include "game/economy/bank/IAPProduct.h"
#include "game/economy/bank/IapController.h"
#include "game/player/Player.h"
#include "game/publisher/adverts/AdsController.h"

static constexpr int kPacksPerDay = 3;

DESCRIBE(UIBaseLivesPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIBaseLivesPopup::_freeCoinsButton, &UIBaseLivesPopup::_giftPackPanel,
                &UIBaseLivesPopup::_giftPriceText>();
    type.Operation("BuyGiftButtonAction", &UIBaseLivesPopup::BuyGiftButtonAction);
    type.Operation("FreeCoinsButtonAction", &UIBaseLivesPopup::FreeCoinsButtonAction);
}

void UIBaseLivesPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    IapController* store = IapController::Instance();
    _product = store ? store->GetProduct("unlimited_lives_pack") : nullptr;
    if (_product && _giftPriceText) _giftPriceText->text = _product->GetPriceText();
    if (_freeCoinsButton) _freeCoinsButton->SetActive(true);
    QvSDKManager::OnPurchaseSuccess->Remove(this, &UIBaseLivesPopup::OnPurchseSuccess);   // it may be open already
    QvSDKManager::OnPurchaseSuccess->Add(this, &UIBaseLivesPopup::OnPurchseSuccess);
    CheckGiftPack();
}

void UIBaseLivesPopup::CloseWindow() {
    QvSDKManager::OnPurchaseSuccess->Remove(this, &UIBaseLivesPopup::OnPurchseSuccess);
    UIPopupWindow::CloseWindow();
}

void UIBaseLivesPopup::CheckGiftPack() {
    if (_giftPackPanel)
        _giftPackPanel->SetActive(QvSDKManager::IsShopReady() && _product &&
                                  Player::Instance()->GetUnlimitedLivesPackBuyCount() < kPacksPerDay &&
                                  !Player::Instance()->IsInfiniteLives());
}

void UIBaseLivesPopup::BuyGiftButtonAction() { IapController::Instance()->BuyProductID(_product); }

void UIBaseLivesPopup::OnPurchseSuccess(QvSDKManager::PurchaseResultEventArgs result) {
    QvSDKManager::Utils::Log("购买商品成功:" + result.Message);
    if (_product && result.Message == _product->Key) OnPackBought();
}

void UIBaseLivesPopup::FreeCoinsButtonAction() {
    AdsController::ShowRewardVideo([self = Ref(this)](int) {
        Player::Instance()->AddVideoCoins();
        if (self && self->_freeCoinsButton) self->_freeCoinsButton->SetActive(false);
    });
}
