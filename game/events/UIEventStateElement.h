#pragma once

#include "engine/ui/UIText.h"
#include "game/ui/parts/UIStateElement.h"

// A stage of an event: ahead, current or done, with its number.
class UIEventStateElement : public UIStateElement {
 public:
    Ref<UIText> numberText;
    std::vector<Color> textColors;   // for each state

    using UIStateElement::SetState;
    virtual void SetState(int state, int number);
};
