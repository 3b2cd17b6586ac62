#pragma once

#include <memory>
#include <string>

#include "game/ui/windows/UIPopupWindow.h"

class SceneObject;
namespace Products {
class UIBaseProduct;
class WeightedProduct;
}   // namespace Products

// The present for a player who was away for some days. It is drawn when the window opens, and is his when it closes.
class UIMissingForNDaysPopup : public UIPopupWindow {
 public:
    int rewardDay = 0;
    double absenceTotalDays = 0;
    Ref<SceneObject> layout;

    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override { CloseWindow(); }
    std::string PackName() const;

 private:
    std::shared_ptr<Products::WeightedProduct> gift;
    Ref<Products::UIBaseProduct> view;
};
