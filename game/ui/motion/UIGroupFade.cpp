/*
 * Sets the opacity of groups anew in each frame, reading it from a curve at the game time.
 */
#include "game/ui/motion/UIGroupFade.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(UIGroupFade::FadeGroup) {
    type.Fields<&UIGroupFade::FadeGroup::curve, &UIGroupFade::FadeGroup::rate, &UIGroupFade::FadeGroup::offset,
                &UIGroupFade::FadeGroup::group>();
}
DESCRIBE(UIGroupFade) {
    type.Base<Component>();
    type.Field<&UIGroupFade::fadeGroups>();
}

void UIGroupFade::EachFrame() {
    for (auto& fade : fadeGroups) {
        // At 10 seconds, rate 0.5 and offset 2 read the curve at 7. The time is not wrapped here.
        float opacity = fade.curve.At(static_cast<float>(GameTime() * fade.rate + fade.offset));
        for (auto& group : fade.group)
            if (group) group->opacity = opacity;
    }
}
