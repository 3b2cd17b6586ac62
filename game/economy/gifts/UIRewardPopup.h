#pragma once

#include "game/economy/products/ProductsPack.h"
#include "game/ui/lists/UIHorizontalGridLayout.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

namespace Products {
class UIBaseProduct;
}

// Shows what the player gets, and gives it to him when it is closed: the same moment at which the opener hears of it.
class UIRewardPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_REWARD;

    Ref<UIHorizontalGridLayout> layout, plusLayout;
    Ref<SceneObject> plus;                       // stands between two things; may be absent
    float baseSpacing = 140, stepSpacing = 20;   // the more there is, the closer it stands
    std::vector<Ref<Products::UIBaseProduct>> gifts;

    Products::ProductsPack* GiftsPack() const { return m_GiftsPack; }
    void SetGiftsPack(Products::ProductsPack* pack) { m_GiftsPack = pack; }

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override { CloseWindow(); }

 private:
    Ref<Products::ProductsPack> m_GiftsPack;
};
