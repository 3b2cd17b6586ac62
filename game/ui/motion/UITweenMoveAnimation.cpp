/*
 * Slides an element between a shown and a hidden place. GoTo turns the mode into a jump, a full
 * slide or a slide from the present place, and Slide replaces the tween in _lastTween, so that at
 * most one moves the element. isElementShown changes when a call begins, not when the slide ends,
 * so Toggle in mid-slide turns it round.
 */
#include "game/ui/motion/UITweenMoveAnimation.h"

#include "engine/base/Describe.h"

DESCRIBE(UITweenMoveAnimation) {
    type.Base<UIElementBaseAnimation>();
    type.Fields<&UITweenMoveAnimation::duration, &UITweenMoveAnimation::fromPosition, &UITweenMoveAnimation::toPosition,
                &UITweenMoveAnimation::useSnapping, &UITweenMoveAnimation::isElementShown>();
    type.Operation("Toggle", &UITweenMoveAnimation::Toggle);
}
DESCRIBE(UITweenMoveAnimationWithDisable) { type.Base<UITweenMoveAnimation>(); }

// fromPosition is the shown place and toPosition the hidden one. The end that fits the starting
// state is overwritten with where the element stands.
void UITweenMoveAnimation::WhenCreated() { (isElementShown ? fromPosition : toPosition) = TargetElement->AnchoredPosition(); }

void UITweenMoveAnimation::Slide(Vec2 to) {
    UIRect* target = TargetElement;
    _lastTween.Kill();   // else its end could hide what has been called back meanwhile
    _lastTween = Tween::Value(
        target, [target] { return target->AnchoredPosition(); }, to, duration,
        [target, snaps = useSnapping](Vec2 at) {
            // Snapping moves it in whole units: 10.6 becomes 11.
            target->SetAnchoredPosition(snaps ? Vec2{std::round(at.x), std::round(at.y)} : at);
        });
}

void UITweenMoveAnimation::GoTo(Vec2 to, Vec2 oppositeEnd, UIAnimationMode mode) {
    if (mode == UIAnimationMode::Immediate) {
        // A slide still running would carry the element away again.
        _lastTween.Kill();
        return TargetElement->SetAnchoredPosition(to);
    }
    if (mode == UIAnimationMode::Force) TargetElement->SetAnchoredPosition(oppositeEnd);
    Slide(to);
}

void UITweenMoveAnimation::ShowElement(UIAnimationMode mode) {
    GoTo(fromPosition, toPosition, mode);
    isElementShown = true;
}
void UITweenMoveAnimation::HideElement(UIAnimationMode mode) {
    GoTo(toPosition, fromPosition, mode);
    isElementShown = false;
}
void UITweenMoveAnimation::Settle() {
    _lastTween.Complete();
    // Sets the place even when no slide was there to complete.
    if (TargetElement) TargetElement->SetAnchoredPosition(isElementShown ? fromPosition : toPosition);
}
void UITweenMoveAnimation::Toggle() {
    if (isElementShown) HideElement(UIAnimationMode::Default);
    else ShowElement(UIAnimationMode::Default);
}

void UITweenMoveAnimationWithDisable::ShowElement(UIAnimationMode) {
    // Active first, then the slide. The mode is not looked at: it starts from where the element
    // is.
    object->SetActive(true);
    Slide(fromPosition);
    isElementShown = true;
}
void UITweenMoveAnimationWithDisable::HideElement(UIAnimationMode mode) {
    UITweenMoveAnimation::HideElement(mode);
    // Must follow the base call, which puts the new slide into _lastTween. An immediate hide
    // starts none, so there is no end to wait for.
    if (mode != UIAnimationMode::Immediate) _lastTween.Then(this, [this] { object->SetActive(false); });
}
