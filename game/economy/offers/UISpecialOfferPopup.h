#pragma once

#include "game/economy/offers/OfferTimer.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"

// An offer with its price, what it cost before, and how long it lasts. Spare: no offer has such a window yet.
class UISpecialOfferPopup : public UIBaseSpecialOfferPopup {
 public:
    Ref<UIText> _buttonTextElement, _oldPriceTextElement, _newPriceTextElement, _percentTextElement1, _percentTextElement2;
    Ref<SceneObject> _oldPriceElement, _percentRoot;   // these two only when it is cheaper than before
    Ref<UIElementPlacement> _rewardElementsPlacement;
    Ref<SceneObject> _rewardsLayourGroup;
    bool _usePlusPrefab = true;
    OfferTimer timer;

    void UpdateElements() override;

 protected:
    void MakeContents() override;
};

class UICoinsPackSpecialOffer : public UISpecialOfferPopup {
 public:
    Ref<UIText> _coinsTextElement;
    void UpdateElements() override;
};
