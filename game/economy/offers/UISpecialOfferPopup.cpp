#include "game/economy/offers/UISpecialOfferPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/offers/SpecialOfferSO.h"
#include "game/ui/parts/UIElementPlacement.h"

DESCRIBE(UISpecialOfferPopup) {
    type.Base<UIBaseSpecialOfferPopup>();
    type.Fields<&UISpecialOfferPopup::_buttonTextElement, &UISpecialOfferPopup::_oldPriceElement,
                &UISpecialOfferPopup::_oldPriceTextElement, &UISpecialOfferPopup::_newPriceTextElement,
                &UISpecialOfferPopup::_percentRoot, &UISpecialOfferPopup::_percentTextElement1,
                &UISpecialOfferPopup::_percentTextElement2, &UISpecialOfferPopup::_rewardElementsPlacement,
                &UISpecialOfferPopup::_rewardsLayourGroup, &UISpecialOfferPopup::_usePlusPrefab,
                &UISpecialOfferPopup::timer>();
}
DESCRIBE(UICoinsPackSpecialOffer) {
    type.Base<UISpecialOfferPopup>();
    type.Field<&UICoinsPackSpecialOffer::_coinsTextElement>();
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
