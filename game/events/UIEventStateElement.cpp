#include "game/events/UIEventStateElement.h"

#include "engine/base/Describe.h"

DESCRIBE(UIEventStateElement) {
    type.Base<UIStateElement>();
    type.Fields<&UIEventStateElement::numberText, &UIEventStateElement::textColors>();
}

void UIEventStateElement::SetState(int state, int number) {
    if (numberText) {
        numberText->text = std::to_string(number);
        if (state >= 0 && state < static_cast<int>(textColors.size())) numberText->color = textColors[static_cast<size_t>(state)];
    }
    SetState(state);
}
