#include "game/economy/bank/UIPacksContainer.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/economy/bank/IapController.h"
#include "game/economy/offers/SpecialOffersController.h"

DESCRIBE(UIPack) {
    type.Base<UIProductBase>();
    type.Field<&UIPack::icons>();
}
DESCRIBE(UIPacksContainer) { UIPacksContainer::DescribeFields(type); }

void UIPack::OnOriginSet() {
    auto icon = std::ranges::find_if(icons, [this](auto& each) { return each && each->name == _origin->Key; });
    if (icon == icons.end()) return object->SetActive(false);
    SceneObject* picture = Clone(icon->Get(), object);
    picture->SetSiblingIndex(0);
    picture->SetActive(true);
    UIProductBase::OnOriginSet();
}

void UIPacksContainer::UpdateContainer() {
    SpecialOffersController* offers = SpecialOffersController::Instance();
    if (!_initialized && offers)
        for (ISpecialOfferProduct* offer : offers->GetProductsByLocation(SpecialOfferLocation::BankBoosters))
            if (IAPProduct* product = offer->GetIAPProduct(); product && !Contains(product)) Add(product);
    if (!_initialized) object->SetActive(!IsEmpty());
    _initialized = true;
    UIContainer::UpdateContainer();
}
