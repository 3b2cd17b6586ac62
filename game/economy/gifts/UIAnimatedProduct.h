#pragma once

#include <functional>
#include <memory>

#include "engine/animation/StateMachine.h"
#include "engine/animation/Tween.h"
#include "engine/ui/UIButton.h"
#include "game/economy/products/UIBaseProduct.h"

// A present: touched, it opens, shows what is in it and sends that into its counter. The window that it stands in says
// what is in it, and gives it to the player in `callback`.
class UIAnimatedProduct : public Component {
 public:
    static constexpr const char* OPENED_GIFT_ANIMATION = "Opened";
    static constexpr const char* OPEN_GIFT_ANIMATION = "Open";
    static constexpr const char* CLOSE_GIFT_ANIMATION = "Close";
    static constexpr float START_TWEEN_DURATION = 1, FLY_TO_POINT_DURATION = 0.666f, FLY_TO_POINT_DELAY = 0.1f;

    Ref<StateMachine> animController;
    Ref<SceneObject> showPosition, spawnPosition;   // over the box, and in it
    Ref<UIButton> giftButton;
    std::function<void(UIAnimatedProduct&)> callback;
    std::shared_ptr<Products::Product> Origin;

    void OnGiftClick() { Run(PlayAnimation()); }
    bool IsPlaying() const { return m_IsPlaying; }
    Products::UIBaseProduct* Gift() const { return gift; }

    virtual Routine SendGiftStart();
    virtual Routine SendGiftEnd();
    virtual Routine OpenGift();
    virtual void CloseGift();                       // as it stands before it is touched
    virtual void Spawn();
    virtual void Clear();

 protected:
    Ref<Products::UIBaseProduct> gift;
    Tween sequence;

 private:
    Routine PlayAnimation();
    bool m_IsPlaying = false;
};

// A card of a chest, with its product on it.
class UIAnimatedCard : public Component {
 public:
    Ref<UIRect> uiProductRoot;
    Ref<Products::UIBaseProduct> uiProduct;

    void Init(Products::UIBaseProduct* product) { uiProduct = product; }
    Products::UIBaseProduct* UIProduct() const { return uiProduct; }
};

// A present with several things in it.
class UIAnimatedGiftList : public UIAnimatedProduct {
 public:
    std::vector<Ref<UIRect>> placements;
    Ref<UIText> level;
    BoundEvent<bool> OnStateChange;

    void Init(const std::vector<std::shared_ptr<Products::Product>>& products);
    void Show() { SetShown(true); }                 // these two only until Init
    void Hide() { SetShown(false); }   // spare
    const std::vector<Ref<Products::UIBaseProduct>>& Gifts() const { return m_gifts; }

    Routine SendGiftStart() override { co_return; }
    Routine SendGiftEnd() override;
    void WhenCreated() override;

 private:
    void SetShown(bool shown);

    bool m_init = false;
    std::vector<Ref<Products::UIBaseProduct>> m_gifts;
    std::vector<std::shared_ptr<Products::Product>> list;
};
