#include "game/economy/products/UIPrice.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"

DESCRIBE(UIPrice) {
    type.Base<Component>();
    type.Fields<&UIPrice::icon, &UIPrice::priceText, &UIPrice::button>();
}

void UIPrice::Refresh(std::optional<Price> newPrice) {
    price = newPrice;
    const bool isShown = price && price->value != Price::kNone;
    if (button) button->object->SetActive(isShown);
    if (!isShown) return;
    const bool isFree = price->value == 0;
    if (icon) icon->sprite = price->GetIcon(), icon->object->SetActive(!isFree);
    if (priceText) priceText->text = isFree ? Language::Get("FUEaddStepsFree") : std::to_string(price->value);
}
