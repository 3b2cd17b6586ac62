#include "game/park/screen/UIAreaRewardPopup.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetDataBase.h"
#include "game/core/Constants.h"
#include "game/core/GameSettings.h"
#include "game/economy/products/UICurrencyItem.h"
#include "game/online/windows/UISharingFacebookButton.h"
#include "game/player/Player.h"

DESCRIBE(UIAreaRewardPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIAreaRewardPopup::areaImage, &UIAreaRewardPopup::titleTextElement,
                &UIAreaRewardPopup::buttonTextElement, &UIAreaRewardPopup::textElements,
                &UIAreaRewardPopup::currencyItem, &UIAreaRewardPopup::buttonsBlock,
                &UIAreaRewardPopup::shareButtonsBlock, &UIAreaRewardPopup::shareButton>();
    type.Operation("SwitchButtonsPanel", &UIAreaRewardPopup::SwitchButtonsPanel);
}

static Sprite* FindPhoto(const std::string& areaID) {
    auto* loader = AssetBundlesLoader::Instance();
    auto* photos = loader ? loader->GetResourceAsset<SpriteDataBase>(Constants::COMMON_RESOURCES_BUNDLE_NAME, Constants::PATH_TO_AREAS_PHOTO,
                                                                     Constants::FILE_PATH_AREAS_PHOTO_ASSET, "asset", false)
                          : nullptr;
    return photos ? photos->GetAsset("photo_" + areaID) : nullptr;
}

void UIAreaRewardPopup::SetData(const std::string& areaID, int value, SoftCurrencyType type) {
    areaId = areaID;
    rewardValue = value;
    currencyType = type;
    if (areaImage) areaImage->sprite = FindPhoto(areaID);
    if (currencyItem) {
        currencyItem->object->SetActive(true);
        currencyItem->SetText(std::to_string(value));
        currencyItem->SetType(type);
    }
    isSharing = true;
    SetShareButton();
    SwitchButtonsPanel();
}

void UIAreaRewardPopup::SetShareButton() {
    if (!shareButton) return;
    shareButton->SetCustomLink("Enclosure", {areaId});
    shareButton->callback = [popup = Ref<UIAreaRewardPopup>(this)](const FacebookSdk::Result&) {
        if (popup) popup->SwitchButtonsPanel();
    };
}

void UIAreaRewardPopup::SwitchButtonsPanel() {
    const bool canShare = shareButtonsBlock && Player::Instance()->GameSettings().sharingSettings.enableBrambuShare;
    const bool shares = canShare && isSharing;
    if (buttonsBlock) buttonsBlock->SetActive(!shares);
    if (shareButtonsBlock) shareButtonsBlock->SetActive(shares);
    if (canShare) isSharing = !isSharing;
}

void UIAreaRewardPopup::CloseWindow() {
    if (const int reward = std::exchange(rewardValue, 0); reward > 0) Player::Instance()->AddRewardCurrency(reward, currencyType);
    UIPopupWindow::CloseWindow();
}
