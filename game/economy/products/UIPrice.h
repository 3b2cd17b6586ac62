#pragma once

#include <optional>

#include "engine/ui/UIButton.h"
#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/economy/products/Price.h"

// A price on its button.
class UIPrice : public Component {
 public:
    std::optional<Price> price;
    Ref<UIImage> icon;
    Ref<UIText> priceText;
    Ref<UIButton> button;

    void OnOriginSet(std::optional<Price> origin) { Refresh(origin); }
    void Refresh(std::optional<Price> newPrice);   // without a price the button is not there
};
