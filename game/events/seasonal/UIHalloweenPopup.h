#pragma once

#include <vector>

#include "game/economy/gifts/UIAnimatedProduct.h"
#include "game/events/windows/UISpecialEventPopup.h"

// A festival with levels of its own. Its presents stand in the window; the player opens the one that he has won.
class UIHalloweenPopup : public UISpecialEventPopup {
 public:
    std::vector<Ref<UIAnimatedGiftList>> gifts;   // in the order of the event's rewards
    Ref<SceneObject> fueMask;                     // points at the one that waits

    void UpdateElements() override;
    void ReceivReward(int index) override;
    using UISpecialEventPopup::CloseWindow;
    void CloseWindow() override;
    void OnGiftClick(int index);                  // it waits: it opens. Else what is in it
    void ShowRewardTooltip(int index);

 private:
    void OnGiftCallback();
    void LetGo();

    Ref<UIAnimatedGiftList> m_currentGift;        // waits to be opened
    int m_currentGiftIndex = -1;
    bool _preventWindowClose = false;
};
