#pragma once

#include "engine/scene/BoundEvent.h"
#include "engine/ui/UIControl.h"

class UIButton : public UIControl, public PointerClickHandler {
 public:
    BoundEvent<> onClick;      // may be exchanged for another one and put back
    void Click();              // as the player does; nothing when it can't be used

    void OnPointerClick(PointerEvent&) override { Click(); }
};
