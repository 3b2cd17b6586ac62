#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/ui/lists/UIObject.h"

class IAPProduct;
class ISpecialOffer;
class StoreSpecialOffer;

// What an offer makes of a price.
class UIProductDiscount : public Component {
 public:
    Ref<UIText> _discountTextElement, _oldPriceTextElement, _newPriceTextElement;
    void SetDiscount(const ISpecialOffer& offer);
};

// Something that is sold for money, with its price and the button that buys it. While an offer stands in for it, it shows and
// sells that.
class UIProductBase : public UIObject<IAPProduct*> {
 public:
    Ref<UIText> coinsTextElement, priceTextElement;
    Ref<UIProductDiscount> _productDiscount;

    static std::string CoinsText(int coins);       // "12 500"

    void OnOriginSet() override;
    void UpdateDiscount();
    virtual void OnButtonClick();

 private:
    StoreSpecialOffer* _storeSpecialOffer = nullptr;
};

// A card of the bank.
class UIProduct : public UIProductBase {
 public:
    Ref<UIImage> iconImage;
    std::vector<Ref<UIImage>> icons;               // each called like the product that it shows

    void OnOriginSet() override;
};

// A pack, with everything that is in it. One that stands in a window by itself names its product.
class UIPackProduct : public UIProduct {
 public:
    std::string productKey;
    Ref<SceneObject> rewardsRoot;
    std::string rewardPrefabNameTemplate = "reward_{0}";

    void WhenEnabled() override;
    void OnOriginSet() override;
};
