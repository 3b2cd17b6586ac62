#include "game/economy/offers/UISpecialPack.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/offers/ISpecialOffer.h"
#include "game/economy/offers/SpecialOfferSO.h"

DESCRIBE(UISpecialPack) {
    type.Base<UIBaseSpecialOfferPopup>();
    type.Fields<&UISpecialPack::_newPriceTextElement, &UISpecialPack::_coinsTextElement, &UISpecialPack::_layout,
                &UISpecialPack::_banner, &UISpecialPack::additionalImages>();
}
DESCRIBE(UISpecialOfferPack) {
    type.Base<UISpecialPack>();
    type.Fields<&UISpecialOfferPack::_oldPriceTextElement, &UISpecialOfferPack::_percentTextElement1,
                &UISpecialOfferPack::_percentRoot, &UISpecialOfferPack::timer>();
}

bool UISpecialPack::IsOnOffer() const { return _specialOffer && _specialOffer->IsAvailableOnLocation(_specialOffer->LocationFlags()); }

void UISpecialPack::MakeContents() {
    auto& pictures = _specialOfferSO->additionalImages;
    for (size_t i = 0; i < std::min(pictures.size(), additionalImages.size()); ++i) additionalImages[i]->sprite = pictures[i].GetSource();
    if (!_layout) return;
    MakeRewards(_layout->object, false);
    _layout->GetChilds();
    CalculateLayout();
}

void UISpecialPack::CalculateLayout() {
    if (_layout) _layout->CalculateLayout();
}

void UISpecialPack::UpdateElements() {
    UIBaseSpecialOfferPopup::UpdateElements();
    if (_banner) _banner->SetActive(!_specialOfferSO->GetLocalizedDescriptionText().empty());
    Write(_newPriceTextElement, _specialOffer->GetLocalizedNewPriceText());
    Write(_coinsTextElement, CoinsText());
}

void UISpecialOfferPack::UpdateElements() {
    UISpecialPack::UpdateElements();
    Write(_oldPriceTextElement, _specialOffer->GetLocalizedOldPriceText());
    if (_percentRoot) _percentRoot->SetActive(_specialOffer->Percent() > 0);
    Write(_percentTextElement1, FormatText("{0}%", _specialOffer->Percent()));
    timer.Start(*this);
}
