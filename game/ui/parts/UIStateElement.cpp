#include "game/ui/parts/UIStateElement.h"

#include "engine/base/Describe.h"

DESCRIBE(UIStateElement) {
    type.Base<Component>();
    type.Fields<&UIStateElement::elementCanvas, &UIStateElement::startState, &UIStateElement::states>();
    type.Operation("SetState", &UIStateElement::SetState);
}

void UIStateElement::SetState(int state) {
    if (state < 0 || state >= static_cast<int>(states.size())) return;
    if (elementCanvas) elementCanvas->SetEnabled(false);
    if (auto& before = states[static_cast<size_t>(m_currentState)]) before->SetActive(false);
    if (auto& now = states[static_cast<size_t>(state)]) now->SetActive(true);
    if (elementCanvas) elementCanvas->SetEnabled(true);
    m_currentState = state;
}
