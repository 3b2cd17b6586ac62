#pragma once

#include <vector>

#include "game/publisher/QvSDKManager.h"
#include "game/ui/windows/UIPopupWindow.h"

class IAPProduct;

// Three packs for whoever has never bought one. After the first of them it does not come back.
class UIFirstBuyPackPopup : public UIPopupWindow {
 public:
    std::vector<Ref<SceneObject>> _buyButton;      // tabs: the first child is how it looks at rest, the second when chosen
    std::vector<Ref<SceneObject>> _buyPack;        // what is in each

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void OnBuyButtonClick(int index);              // chooses a tab
    void BuyButtonAction();
    void OnPurchseSuccess(QvSDKManager::PurchaseResultEventArgs result);

 private:
    std::vector<IAPProduct*> _products;
    int _index = 0;
};
