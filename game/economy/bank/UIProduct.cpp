#include "game/economy/bank/UIProduct.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/economy/bank/IAPProductsStorage.h"
#include "game/economy/bank/IapController.h"
#include "game/economy/offers/SpecialOffersController.h"
#include "game/economy/offers/StoreSpecialOffer.h"
#include "game/economy/offers/UISpecialOfferReward.h"

DESCRIBE(UIProductBase) {
    type.Base<Component>();
    type.Fields<&UIProductBase::coinsTextElement, &UIProductBase::priceTextElement, &UIProductBase::_productDiscount>();
    type.Operation("OnButtonClick", &UIProductBase::OnButtonClick);
}
DESCRIBE(UIProductDiscount) {
    type.Base<Component>();
    type.Fields<&UIProductDiscount::_discountTextElement, &UIProductDiscount::_oldPriceTextElement,
                &UIProductDiscount::_newPriceTextElement>();
}
DESCRIBE(UIProduct) {
    type.Base<UIProductBase>();
    type.Fields<&UIProduct::iconImage, &UIProduct::icons>();
}
DESCRIBE(UIPackProduct) {
    type.Base<UIProduct>();
    type.Fields<&UIPackProduct::productKey, &UIPackProduct::rewardsRoot, &UIPackProduct::rewardPrefabNameTemplate>();
}

std::string UIProductBase::CoinsText(int coins) {
    std::string text = FormatText("{0:N0}", coins);
    std::ranges::replace(text, ',', ' ');
    return text;
}

void UIProductBase::OnOriginSet() {
    if (!_origin) return;
    if (coinsTextElement) coinsTextElement->text = CoinsText(_origin->GetTotalCoinsValue());
    if (priceTextElement) priceTextElement->text = _origin->GetPriceText();
    UpdateDiscount();
}

void UIProductBase::UpdateDiscount() {
    SpecialOffersController* offers = SpecialOffersController::Instance();
    _storeSpecialOffer = offers ? offers->GetBankSpecialOffer(_origin->Key) : nullptr;
    const bool isCheaper = _storeSpecialOffer != nullptr;
    if (_productDiscount) _productDiscount->object->SetActive(isCheaper);
    if (_productDiscount && isCheaper) _productDiscount->SetDiscount(*_storeSpecialOffer);
    if (priceTextElement) priceTextElement->object->SetActive(!isCheaper);
}

void UIProductBase::OnButtonClick() {
    if (_storeSpecialOffer) IapController::Instance()->BuyProductID(_storeSpecialOffer->GetProductKey());
    else IapController::Instance()->BuyProductID(_origin);
}

void UIProductDiscount::SetDiscount(const ISpecialOffer& offer) {
    _discountTextElement->text = FormatText("-{0}%", offer.Percent());
    _oldPriceTextElement->text = offer.GetLocalizedOldPriceText();
    _newPriceTextElement->text = offer.GetLocalizedNewPriceText();
}

void UIProduct::OnOriginSet() {
    if (!_origin) return;
    auto icon = std::ranges::find_if(icons, [this](const Ref<UIImage>& each) { return each && each->object->name == _origin->Key; });
    if (iconImage && !icons.empty()) iconImage->sprite = icon == icons.end() ? nullptr : (*icon)->sprite;
    UIProductBase::OnOriginSet();
}

void UIPackProduct::WhenEnabled() {
    IapController* store = IapController::Instance();
    if (!productKey.empty() && store) SetOrigin(store->GetProduct(productKey));
}

void UIPackProduct::OnOriginSet() {
    UIProduct::OnOriginSet();
    if (!_origin || !rewardsRoot) return;
    for (SceneObject* child : std::vector(rewardsRoot->Children())) Destroy(child);
    for (auto& reward : _origin->RewardsList.Rewards)
        if (!dynamic_cast<CoinsReward*>(reward.get())) UISpecialOfferReward::Make(rewardPrefabNameTemplate, *reward, rewardsRoot);
}
