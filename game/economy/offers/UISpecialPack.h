#pragma once

#include <vector>

#include "engine/ui/UIImage.h"
#include "game/economy/offers/OfferTimer.h"
#include "game/economy/offers/UIBaseSpecialOfferPopup.h"
#include "game/ui/lists/UIControlledLayout.h"

// An offer as a card, in the bank or beside others.
class UISpecialPack : public UIBaseSpecialOfferPopup {
 public:
    Ref<UIText> _newPriceTextElement, _coinsTextElement;
    Ref<ControlledLayout::UIControlledLayout> _layout;   // of its things
    Ref<SceneObject> _banner;                            // behind the description
    std::vector<Ref<UIImage>> additionalImages;

    bool IsOnOffer() const;
    void UpdateElements() override;
    virtual void CalculateLayout();

 protected:
    void MakeContents() override;
};

// The same with what it cost before, and a clock.
class UISpecialOfferPack : public UISpecialPack {
 public:
    Ref<UIText> _oldPriceTextElement, _percentTextElement1;
    Ref<SceneObject> _percentRoot;
    OfferTimer timer;

    void UpdateElements() override;
};
