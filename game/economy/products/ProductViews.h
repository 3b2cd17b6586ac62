#pragma once

#include "engine/ui/UIGroup.h"
#include "game/economy/products/UIBaseProduct.h"

// How products are shown, each in its window.
namespace Products {

class UIChestProduct : public UIBaseProduct {        // "x150", or how long hearts are endless
 public:
    Ref<UIGroup> canvasGroup;
    void SetOrigin(std::shared_ptr<BaseProduct> product) override;
};

class UIUnlimitedLivesProduct : public UIBaseProduct {
 public:
    void SetOrigin(std::shared_ptr<BaseProduct> product) override;
};

class UIAdsRewardProduct : public UIBaseProduct {
 public:
    void SetOrigin(std::shared_ptr<BaseProduct> product) override;
};

// A line of the small window that tells what a reward holds.
class UITooltipProduct : public UIBaseProduct {
 public:
    Ref<UIRect> container;
    Ref<SceneObject> art;

    void SetOrigin(std::shared_ptr<BaseProduct> product) override;
    void SetOrigin(std::shared_ptr<BaseProduct> product, const SceneObject* artTemplate);
    void SetText(const BaseProduct& product);        // a single thing needs no number
    void Clear();
};

}   // namespace Products
