#pragma once

#include "game/economy/offers/UIBaseSpecialOfferPopup.h"

// A present. It is taken once, and there is no way out but to take it.
class UIGiftOfferPopup : public UIBaseSpecialOfferPopup {
 public:
    Ref<UIText> _buttonTextElement;
    Ref<UIElementPlacement> _rewardElementsPlacement;
    Ref<SceneObject> _rewardsLayourGroup;

    void OnBuyButtonClick() override;
    void UpdateElements() override;
    void TryCloseWindowByEscapeButton() override { OnBuyButtonClick(); }

 protected:
    bool IsOfPark() const override { return true; }   // nobody is led into a shop by a present
    void MakeContents() override;

 private:
    void SendToCounters();
    std::vector<Ref<SceneObject>> things;          // as they stand in the offer's list
};
