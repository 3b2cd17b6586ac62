#include "game/economy/products/UIPrice.h"

#include "engine/base/Describe.h"

DESCRIBE(UIPrice) {
    type.Base<Component>();
    type.Field("icon", &UIPrice::icon);
    type.Field("priceText", &UIPrice::priceText);
    type.Field("button", &UIPrice::button);
}

void UIPrice::Refresh(std::optional<Price> newPrice) {
    price = newPrice;
    const bool isShown = price && price->value != Price::kNone;
    if (button) button->object->SetActive(isShown);
    if (!isShown) return;
    if (icon) icon->sprite = price->GetIcon();
    if (priceText) priceText->text = std::to_string(price->value);
}
