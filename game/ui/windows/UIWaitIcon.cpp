/*
 * Builds one endless tween that drains the image's fill from 1 to 0 and then refills it. The
 * direction flips after both halves, so two flips cancel out and the rounds start alike.
 */
#include "game/ui/windows/UIWaitIcon.h"

#include "engine/base/Describe.h"
#include "game/ui/windows/UIWaitBackground.h"

DESCRIBE(UIWaitIcon) {
    type.Base<Component>();
    type.Fields<&UIWaitIcon::image, &UIWaitIcon::duratation>();
}
DESCRIBE(UIWaitBackground) { type.Base<UIBaseWindow>(); }

void UIWaitIcon::WhenCreated() {
    Sequence steps;
    for (float amount : {0.f, 1.f}) {
        steps.Append(Tween::Value(this, 1 - amount, amount, duratation, [this](float now) { image->fill.amount = now; }));
        steps.Call([this] { image->fill.clockwise = !image->fill.clockwise; });
    }
    steps.Loop(Tween::Endless);
    sequence = steps;
}
