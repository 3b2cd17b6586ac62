#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIImage.h"
#include "engine/ui/UIText.h"
#include "game/ui/lists/UIObject.h"

class IAPProduct;
class ISpecialOffer;
class StoreSpecialOffer;

// Something that is sold for money, with its price and the button that buys it.
class UIProductBase : public UIObject<IAPProduct*> {
 public:
    Ref<UIText> coinsTextElement, priceTextElement;

    static std::string CoinsText(int coins);       // "12 500"

    void OnOriginSet() override;
    virtual void OnButtonClick();
};

// What an offer makes of a price.
class UIProductDiscount : public Component {
 public:
    Ref<UIText> _discountTextElement, _oldPriceTextElement, _newPriceTextElement;
    void SetDiscount(const ISpecialOffer& offer);
};

// A card of the bank. While an offer stands in for its product, it shows and sells that.
class UIProduct : public UIProductBase {
 public:
    Ref<UIImage> iconImage;
    std::vector<Ref<UIImage>> icons;               // each called like the product that it shows
    Ref<UIProductDiscount> _productDiscount;

    void OnOriginSet() override;
    void UpdateDiscount();
    void OnButtonClick() override;

 private:
    StoreSpecialOffer* _storeSpecialOffer = nullptr;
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
