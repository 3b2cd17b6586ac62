#pragma once

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/economy/products/UIBaseProduct.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

class UISharingFacebookButton;

// Shows the picture of a chapter as a present.
class UIChapterRewardProduct : public Products::UIBaseProduct {
 public:
    std::string bundleName, fullPath;   // where the picture lies

    Sprite* ChapterImage() const;
};

// A chapter of the story is over: its page of the guest book is full, and comes in a frame.
class UIChapterCompletedRewardPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_CHAPTER_COMPLETE;

    std::string chapter;                // set before it opens
    Ref<UIText> cost;                   // how much there is
    Ref<UIImage> contentImage;
    Ref<Products::UIBaseProduct> giftView;            // flies to its counter
    Ref<SceneObject> buttonsBlock, shareButtonsBlock; // the second one comes first where players can show the page to friends
    Ref<UISharingFacebookButton> shareButton;

    std::string PackName() const { return chapter + "Reward"; }
    void OpenWindow() override;
    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;
    void TryCloseWindowByEscapeButton() override { CloseWindow(); }
    void SwitchButtonsPanel();

 private:
    void PrepareSharing();

    std::shared_ptr<Products::Product> gift;
    bool isSharing = false;
};
