#pragma once

#include "engine/animation/StateMachine.h"
#include "engine/scene/World.h"
#include "engine/ui/UIImage.h"

class UIPopupWindow;

// A present that needs no help from its window: touched, it opens, its picture flies away, and the window closes. While
// one opens, no other does. Spare: no window has it yet.
class UIAdvertisementGift : public Component {
 public:
    static constexpr float DURATION_PART_1 = 0.4f, DURATION_PART_2 = 0.4f, DURATION_DELAY = 0.1f;

    Ref<SceneObject> gift;          // the closed box, with its picture
    Ref<UIImage> giftIcon;

    void OnGiftClick();

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    Routine Open();
    void SetGiftIcon();
    void PlayAnimation();
    Routine OnCloseGift();
    Routine OnCloseWindow();

    static inline WorldValue<Ref<UIAdvertisementGift>> wasUsed;   // the one that opens
    Ref<StateMachine> animController;
    Ref<UIPopupWindow> popup;
};
