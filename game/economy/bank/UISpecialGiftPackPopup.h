#pragma once

#include <vector>

#include "engine/ui/UIText.h"
#include "game/publisher/QvSDKManager.h"
#include "game/ui/windows/UIPopupWindow.h"

class IAPProduct;

// One pack of the chain, in one of its two looks.
class UIGiftPackView : public Component {
 public:
    Ref<SceneObject> upcoming, taken;              // marks
};

// A chain of seven packs, one a day. Nobody loses a day by waiting; after the last the first comes again.
class UISpecialGiftPackPopup : public UIPopupWindow {
 public:
    std::vector<Ref<UIGiftPackView>> _giftPacks, _giftPacks1;   // as they are, and as today's
    Ref<SceneObject> _buyButton, _boughtButton;
    Ref<UIText> priceText;

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void BuyButtonAction();

 private:
    void InitView();
    void OnPurchseSuccess(QvSDKManager::PurchaseResultEventArgs result);

    std::vector<IAPProduct*> _products;
    int _index = 0;                                // in focus: today's, bought or not
    bool _bought = false;
};
