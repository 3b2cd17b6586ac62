#pragma once

#include <vector>

#include "game/events/windows/UISpecialEventPopup.h"

// An event with levels of its own, and a present after some of them.
class UILevelsEventPopup : public UISpecialEventPopup {
 public:
    struct UIGift {
        Ref<SceneObject> gameObject;
        Ref<UIText> level;       // after which it is given; may be absent
    };
    std::vector<UIGift> gifts;   // in the order of the event's rewards

    void UpdateElements() override;
    void ReceivReward(int index) override;
    void ShowRewardTooltip(int index);
};
