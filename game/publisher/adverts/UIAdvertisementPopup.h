#pragma once

#include <string>
#include <vector>

#include "game/ui/windows/UIPopupWindow.h"

class UIAnimatedProduct;

// Some closed presents after a film: the player opens one of them, and has what is in it.
class UIAdvertisementPopup : public UIPopupWindow {
 public:
    Ref<SceneObject> layout;            // the presents stand in it

    using UIPopupWindow::OpenPopup;
    void OpenPopup(const std::string& placement, Callback callback, bool queue);
    void OpenWindow() override;
    void TryCloseWindowByEscapeButton() override;   // nobody goes without a present
    std::vector<UIAnimatedProduct*> Gifts() const;

 private:
    void InitGift(UIAnimatedProduct& box);
    void Choose(UIAnimatedProduct& box);
    void ApplyGift(UIAnimatedProduct& box);
    void OnGiftCallback();

    std::string placement;              // where the film was offered
    bool isChosen = false;
};
