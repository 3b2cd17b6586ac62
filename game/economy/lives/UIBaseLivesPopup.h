#pragma once

#include "engine/ui/UIText.h"
#include "game/publisher/QvSDKManager.h"
#include "game/ui/windows/UIPopupWindow.h"

class IAPProduct;

// What the windows of the hearts share: a film that pays coins, and a pack with hours in which no heart is lost. That one is
// sold three times a day at most.
class UIBaseLivesPopup : public UIPopupWindow {
 public:
    Ref<SceneObject> _freeCoinsButton, _giftPackPanel;
    Ref<UIText> _giftPriceText;

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void BuyGiftButtonAction();
    void FreeCoinsButtonAction();

 protected:
    virtual void OnPackBought() { CheckGiftPack(); }
    void CheckGiftPack();

 private:
    void OnPurchseSuccess(QvSDKManager::PurchaseResultEventArgs result);
    IAPProduct* _product = nullptr;
};
