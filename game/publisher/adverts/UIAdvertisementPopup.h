#pragma once

#include <string>
#include <vector>

#include "game/ui/windows/UIPopupWindow.h"

class UIAnimatedProduct;
struct RequestInfo;
namespace Products {
class Product;
}

// Some closed presents after a film: the player opens one of them, and has what is in it.
class UIAdvertisementPopup : public UIPopupWindow {
 public:
    static constexpr const char* PackName = "AdsGifts";   // where the inbox looks for what waits there

    Ref<SceneObject> layout;            // the presents stand in it

    using UIPopupWindow::OpenPopup;
    void OpenPopup(const std::string& placement, Callback callback, bool queue);
    void OpenWindow() override;
    void TryCloseWindowByEscapeButton() override;   // nobody goes without a present
    std::vector<UIAnimatedProduct*> Gifts() const;
    static void TrackAdsAnalytics(const Products::Product& gift);   // of a present that a film can bring

 private:
    void InitGift(UIAnimatedProduct& box);
    void Choose(UIAnimatedProduct& box);
    void ApplyGift(UIAnimatedProduct& box);
    RequestInfo GetRequest(const Products::Product& gift) const;   // its entry in the inbox
    void TrackCoinsAnalytics(Products::Product& gift) const;
    void OnGiftCallback();

    std::string placement;              // where the film was offered
    bool isChosen = false;
};
