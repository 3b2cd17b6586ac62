#include "game/economy/offers/UISpecialOfferPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/offers/SpecialOfferSO.h"
#include "game/ui/parts/UIElementPlacement.h"

DESCRIBE(UISpecialOfferPopup) {
    type.Base<UIBaseSpecialOfferPopup>();
    type.Field("_buttonTextElement", &UISpecialOfferPopup::_buttonTextElement);
    type.Field("_oldPriceElement", &UISpecialOfferPopup::_oldPriceElement);
    type.Field("_oldPriceTextElement", &UISpecialOfferPopup::_oldPriceTextElement);
    type.Field("_newPriceTextElement", &UISpecialOfferPopup::_newPriceTextElement);
    type.Field("_percentRoot", &UISpecialOfferPopup::_percentRoot);
    type.Field("_percentTextElement1", &UISpecialOfferPopup::_percentTextElement1);
    type.Field("_percentTextElement2", &UISpecialOfferPopup::_percentTextElement2);
    type.Field("_rewardElementsPlacement", &UISpecialOfferPopup::_rewardElementsPlacement);
    type.Field("_rewardsLayourGroup", &UISpecialOfferPopup::_rewardsLayourGroup);
    type.Field("_usePlusPrefab", &UISpecialOfferPopup::_usePlusPrefab);
    type.Field("timer", &UISpecialOfferPopup::timer);
}
DESCRIBE(UICoinsPackSpecialOffer) {
    type.Base<UISpecialOfferPopup>();
    type.Field("_coinsTextElement", &UICoinsPackSpecialOffer::_coinsTextElement);
}

void UISpecialOfferPopup::MakeContents() {
    if (_rewardElementsPlacement) MakeRewards(_rewardElementsPlacement);
    if (_rewardsLayourGroup) MakeRewards(_rewardsLayourGroup, _usePlusPrefab);
}

void UISpecialOfferPopup::UpdateElements() {
    UIBaseSpecialOfferPopup::UpdateElements();
    const bool isCheaper = _specialOffer->Percent() > 0;
    for (auto& element : {_oldPriceElement, _percentRoot})
        if (element) element->SetActive(isCheaper);
    Write(_buttonTextElement, _specialOfferSO->GetLocalizedButtonText());
    Write(_oldPriceTextElement, _specialOffer->GetLocalizedOldPriceText());
    Write(_newPriceTextElement, _specialOffer->GetLocalizedNewPriceText());
    Write(_percentTextElement1, FormatText("{0}%", _specialOffer->Percent()));
    Write(_percentTextElement2, _specialOfferSO->GetLocalizedPercentText());
    timer.Start(*this);
}

void UICoinsPackSpecialOffer::UpdateElements() {
    UISpecialOfferPopup::UpdateElements();
    Write(_coinsTextElement, CoinsText());
}
