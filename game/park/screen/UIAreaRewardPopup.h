#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/core/SoftCurrencyType.h"
#include "game/ui/windows/UIConstants.h"
#include "game/ui/windows/UIPopupWindow.h"

class UICurrencyItem;
class UISharingFacebookButton;

// New guests have moved into a place of their own: a photo of it, and what they bring, which the player has once he
// closes it.
class UIAreaRewardPopup : public UIPopupWindow {
 public:
    static constexpr const char* NAME = UIConstants::POPUP_AREA_REWARD;

    Ref<UIImage> areaImage;
    Ref<UIText> titleTextElement, buttonTextElement;
    std::vector<Ref<UIText>> textElements;
    Ref<UICurrencyItem> currencyItem;
    Ref<SceneObject> buttonsBlock, shareButtonsBlock;   // the second first, where the photo can be shared
    Ref<UISharingFacebookButton> shareButton;

    void SetData(const std::string& areaID, int value, SoftCurrencyType type);
    void SwitchButtonsPanel();

    using UIPopupWindow::CloseWindow;
    void CloseWindow() override;

 private:
    void SetShareButton();

    std::string areaId;
    int rewardValue = 0;
    SoftCurrencyType currencyType = SoftCurrencyType::Stars;
    bool isSharing = false;
};
