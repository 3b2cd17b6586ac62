/*
 * Passes showing and hiding on to a list of animations, with the same mode for each, and skips
 * empty entries. Groups can hold further groups, but must not contain themselves, as the calls
 * would never end.
 */
#include "game/ui/motion/UIElementBaseAnimation.h"

#include <algorithm>

#include "engine/base/Describe.h"

DESCRIBE(UIElementBaseAnimation) {
    type.Base<Component>();
    type.Field<&UIElementBaseAnimation::TargetElement>();
    type.Operation("ShowElement", &UIElementBaseAnimation::ShowElement);
    type.Operation("HideElement", &UIElementBaseAnimation::HideElement);
}
DESCRIBE(UIElementGroupAnimation) {
    type.Base<UIElementBaseAnimation>();
    type.Field<&UIElementGroupAnimation::childs>();
}

void UIElementGroupAnimation::ShowElement(UIAnimationMode mode) {
    for (auto& child : childs)
        if (child) child->ShowElement(mode);
}
void UIElementGroupAnimation::HideElement(UIAnimationMode mode) {
    for (auto& child : childs)
        if (child) child->HideElement(mode);
}
// One moving child is enough; an empty group is never playing.
bool UIElementGroupAnimation::IsAnimationPlaying() const {
    return std::any_of(childs.begin(), childs.end(), [](auto& child) { return child && child->IsAnimationPlaying(); });
}
