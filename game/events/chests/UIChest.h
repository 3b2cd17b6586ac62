#pragma once

#include <memory>
#include <vector>

#include "engine/animation/StateMachine.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIText.h"
#include "game/economy/products/UIBaseProduct.h"
#include "game/ui/bars/UIProgressBar.h"
#include "game/ui/motion/GlidexHelper.h"

// A chest that fills, or stands on the way. Touched, it tells its window.
class UIChest : public Component {
 public:
    Ref<UIText> progressInfo;
    Ref<UIProgressBar> progressBar;
    Ref<UIButton> button;
    Ref<SceneObject> openButton;                    // shown on a chest that can be opened
    Event<UIChest*> OnClick;

    std::vector<std::shared_ptr<Products::Product>> m_Products;

    virtual void Init(std::vector<std::shared_ptr<Products::Product>> products) { m_Products = std::move(products); }
    virtual void Click() { OnClick(this); }
    void SetReady(bool ready);                      // to be opened, or still filling
};

// It opens, its things come out, wait until they are touched, and fly to their counters. The player has them by then.
class UIAnimatedSendingChest : public UIChest {
 public:
    Ref<StateMachine> animator;
    Ref<SceneObject> m_ProductsRoot;                // receives the things
    Ref<CustomTween::GlidexHelper> productFlyHelper;   // how it comes forward
    float openDuration = 1, waitTime = 3;           // seconds
    float productScale = 1;
    bool isForceCompleteSend = false;               // the player has seen enough

    bool IsSending() const { return isSending; }
    Routine SendRewards();
    void SkipWait() { isForceCompleteSend = true; }

 private:
    bool isSending = false;
    std::vector<Ref<Products::UIBaseProduct>> m_UIProducts;
};
