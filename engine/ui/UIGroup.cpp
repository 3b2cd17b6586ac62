/*
 * Enters an enabled group in its rectangle's parts and answers, from those entries, whether an
 * object may be used.
 */
#include "engine/ui/UIGroup.h"

#include "engine/base/Describe.h"

DESCRIBE(UIGroup) {
    type.Base<Component>();
    type.Fields<&UIGroup::opacity, &UIGroup::isInteractable, &UIGroup::blocksTouches>();
}

void UIGroup::WhenEnabled() {
    UIRect& rect = UIRect::Of(*object);
    rect.parts.group = this;
    rect.FamilyWasChanged();
}

void UIGroup::WhenDisabled() {
    UIRect& rect = UIRect::Of(*object);
    rect.parts.group = nullptr;
    rect.FamilyWasChanged();
}

// Begins at the object itself and climbs; one group that says no is enough, and no group at all
// means yes.
bool UIGroup::IsInteractable(const SceneObject& object) {
    for (const SceneObject* at = &object; at; at = at->Parent()) {
        auto* rect = static_cast<UIRect*>(at->placeGuest);
        if (rect && rect->parts.group && !rect->parts.group->isInteractable) return false;
    }
    return true;
}
