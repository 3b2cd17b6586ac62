/*
 * Moves windows between open and closed by way of two animation states, in which EachFrame
 * advances them until the animation stops playing. A window without an animation arrives at once.
 * For the others the state decides, so one already open or opening is not opened again. Such a
 * window stands in _animatedWindows from the start of a movement until EachFrame drops it.
 */
#include "game/ui/windows/UIWindowAnimationController.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/ui/windows/UIBaseWindowAnimation.h"

DESCRIBE(UIWindowAnimationController) { type.Base<Component>(); }

using State = UIBaseWindow::WindowState;

void UIWindowAnimationController::PlayOpenAnimation(UIBaseWindow* window) {
    window->object->SetActive(true);
    UIBaseWindowAnimation* animation = window->windowAnimation;
    if (!animation) return window->SwitchState(State::Open);
    const State before = window->CurrentState;
    if (before != State::CloseAnimation && before != State::Closed) return;
    window->SwitchState(State::OpenAnimation);
    // A window caught while closing is still being watched, so only its animation is turned round;
    // a second entry would update it twice a frame.
    if (before == State::CloseAnimation) animation->StopAnimation();
    else _animatedWindows.push_back(window);
    animation->PlayOpenAnimation();
}

void UIWindowAnimationController::PlayCloseAnimation(UIBaseWindow* window) {
    if (!window) return;
    UIBaseWindowAnimation* animation = window->windowAnimation;
    const State before = window->CurrentState;
    if (!animation || before == State::Closed) window->object->SetActive(false);
    if (!animation) return window->SwitchState(State::Closed);
    if (before == State::Closed || before == State::CloseAnimation) return;
    window->SwitchState(State::CloseAnimation);
    if (before == State::OpenAnimation) animation->StopAnimation();
    else _animatedWindows.push_back(window);
    animation->PlayCloseAnimation();
}

void UIWindowAnimationController::HideImmediately(UIBaseWindow* window) {
    if (window->windowAnimation) window->windowAnimation->HideImmediately();
}
void UIWindowAnimationController::ShowImmediately(UIBaseWindow* window) {
    if (window->windowAnimation) window->windowAnimation->ShowImmediately();
}

void UIWindowAnimationController::RemoveWindowAnimation(UIBaseWindow* window) {
    std::erase(_animatedWindows, window);
    std::erase(_stoppedAnimations, window);
}

void UIWindowAnimationController::EachFrame() {
    for (size_t i = 0; i < _animatedWindows.size(); ++i) {   // whoever hears of a change may open another one
        // A copy, because a listener that opens a window may make the vector grow and move its
        // elements.
        Ref<UIBaseWindow> window = _animatedWindows[i];
        if (!window) continue;
        const State state = window->CurrentState;
        if (state == State::OpenAnimation || state == State::CloseAnimation) {
            window->windowAnimation->UpdateAnimation();
            if (window->windowAnimation->IsAnimationPlaying()) continue;
            window->SwitchState(state == State::OpenAnimation ? State::Open : State::Closed);
        }
        if (window) StopWatching(*window);
    }
    // Takes out one entry for each stop: a window reopened while SwitchState told of its closing
    // was added a second time, and that entry must stay.
    for (auto& window : _stoppedAnimations)
        if (auto found = std::find(_animatedWindows.begin(), _animatedWindows.end(), window); found != _animatedWindows.end())
            _animatedWindows.erase(found);
    _stoppedAnimations.clear();
}

void UIWindowAnimationController::StopWatching(UIBaseWindow& window) {
    _stoppedAnimations.push_back(&window);
    // Asks the state anew, since a reopened window has to stay visible.
    if (window.CurrentState == State::Closed) window.object->SetActive(false);
}
