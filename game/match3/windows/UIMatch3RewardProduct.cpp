#include "game/match3/windows/UIMatch3RewardProduct.h"

#include "engine/base/Describe.h"

DESCRIBE(UIMatch3RewardProduct) { type.Base<Products::UIBaseProduct>(); }

void UIMatch3RewardProduct::SetOrigin(std::shared_ptr<Products::BaseProduct> product) {
    UIBaseProduct::SetOrigin(std::move(product));
    text->object->SetActive(origin->Count() > 1);
    text->text = "+" + std::to_string(origin->Count());
}
