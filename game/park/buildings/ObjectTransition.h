#pragma once

#include <functional>

#include "engine/animation/Tween.h"
#include "engine/scene/Component.h"

// How something of the park comes, and how it goes before somebody removes it. Spare: nothing in the park has any of
// these yet.
class ObjectTransition : public Component {
 public:
    using Callback = std::function<void()>;

    virtual void AnimateStart(Callback callback) { m_OnAnimateStartFinish = std::move(callback); }
    virtual void AnimateDestroy(Callback callback) { m_OnAnimateDestroyFinish = std::move(callback); }

 protected:
    Callback m_OnAnimateStartFinish, m_OnAnimateDestroyFinish;
};

// A figure or a picture that fades in and out.
class FadeObjectTransition : public ObjectTransition {
 public:
    float duration = 1;   // seconds

    void AnimateStart(Callback callback) override;
    void AnimateDestroy(Callback callback) override;
    virtual void Show(int value);   // 1: it comes, 0: it goes

 private:
    void OnComplete();

    Tween fade;
};
