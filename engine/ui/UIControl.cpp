#include "engine/ui/UIControl.h"

#include "engine/base/Describe.h"
#include "engine/platform/Window.h"
#include "engine/ui/UIGroup.h"
#include "engine/ui/UIImage.h"

DESCRIBE(UIStateLook) {
    type.Fields<&UIStateLook::tint, &UIStateLook::sprite, &UIStateLook::scale>();
}
DESCRIBE(UIControl) {
    type.Base<Component>();
    type.Fields<&UIControl::isInteractable, &UIControl::graphic, &UIControl::highlighted, &UIControl::pressed,
                &UIControl::disabled>();
}

void UIControl::WhenEnabled() {
    UIRect& rect = UIRect::Of(*object);
    rect.parts.control = this;
    rect.FamilyWasChanged();
}

void UIControl::WhenDisabled() {
    UIRect& rect = UIRect::Of(*object);
    if (rect.parts.control == this) rect.parts.control = nullptr;
    rect.FamilyWasChanged();
    isHeld = isUnderPointer = false;
    ShowState(true);
}

bool UIControl::CanBeUsed() const { return isInteractable && IsActiveAndEnabled() && UIGroup::IsInteractable(*object); }

UIControl* UIControl::Above(const SceneObject& object) {
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (auto* rect = static_cast<UIRect*>(at->placeGuest); rect && rect->parts.control) return rect->parts.control;
    return nullptr;
}

void UIControl::OnPointerDown(PointerEvent&) { isHeld = true; }
void UIControl::OnPointerUp(PointerEvent&) { isHeld = false; }
void UIControl::OnPointerEnter(PointerEvent&) { isUnderPointer = true; }
void UIControl::OnPointerExit(PointerEvent&) { isUnderPointer = false; }

const UIStateLook* UIControl::LookOf(State state) const {
    const UIStateLook* const looks[] = {nullptr, &highlighted, &pressed, &disabled};
    return looks[static_cast<int>(state)];
}

void UIControl::ShowState(bool groupsAllow) {
    State now = !isInteractable || !groupsAllow ? State::Disabled
                : isUnderPointer && isHeld      ? State::Pressed
                : isUnderPointer                ? State::Highlighted
                                                : State::Rest;
    if (now == shown) return;
    shown = now;
    const UIStateLook* look = LookOf(now);
    UIGraphic* target = graphic ? graphic.Get() : Get<UIGraphic>();
    if (target) target->SetStateTint(look ? look->tint : Color{});
    if (auto* image = dynamic_cast<UIImage*>(target)) image->SetStateSprite(look ? look->sprite.Get() : nullptr);
    float scale = look ? look->scale : 1;
    if (scale == shownScale || scale == 0) return;
    object->SetLocalScale(object->LocalScale() * (scale / shownScale));   // whoever else scales it is not disturbed
    shownScale = scale;
}
