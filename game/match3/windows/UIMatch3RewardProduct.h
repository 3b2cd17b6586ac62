#pragma once

#include "game/economy/products/UIBaseProduct.h"

// A product of an offer in a level: a picture, and "+5" where there are several.
class UIMatch3RewardProduct : public Products::UIBaseProduct {
 public:
    void SetOrigin(std::shared_ptr<Products::BaseProduct> product) override;
};
