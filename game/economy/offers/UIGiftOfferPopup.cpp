#include "game/economy/offers/UIGiftOfferPopup.h"

#include "engine/base/Describe.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/offers/SpecialOfferSO.h"
#include "game/save/StorageController.h"
#include "game/ui/parts/UIElementPlacement.h"

DESCRIBE(UIGiftOfferPopup) {
    type.Base<UIBaseSpecialOfferPopup>();
    type.Field("_buttonTextElement", &UIGiftOfferPopup::_buttonTextElement);
    type.Field("_rewardElementsPlacement", &UIGiftOfferPopup::_rewardElementsPlacement);
    type.Field("_rewardsLayourGroup", &UIGiftOfferPopup::_rewardsLayourGroup);
}

void UIGiftOfferPopup::MakeContents() {
    if (_rewardElementsPlacement) MakeRewards(_rewardElementsPlacement);
    if (_rewardsLayourGroup) MakeRewards(_rewardsLayourGroup, false);
}

void UIGiftOfferPopup::UpdateElements() {
    UIBaseSpecialOfferPopup::UpdateElements();
    Write(_buttonTextElement, _specialOfferSO->GetLocalizedButtonText());
}

void UIGiftOfferPopup::OnBuyButtonClick() {
    IAPHistory& history = StorageController::Instance()->IAPHistory();
    if (!IsWindowCompletelyOpen() || history.IsOfferViewed(*_specialOffer)) return;
    history.AddOfferView(*_specialOffer);
    UIBaseSpecialOfferPopup::OnBuyButtonClick();
    CloseWindow();
}
