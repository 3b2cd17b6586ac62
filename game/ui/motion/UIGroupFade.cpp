#include "game/ui/motion/UIGroupFade.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(UIGroupFade::FadeGroup) {
    type.Field("curve", &UIGroupFade::FadeGroup::curve);
    type.Field("rate", &UIGroupFade::FadeGroup::rate);
    type.Field("offset", &UIGroupFade::FadeGroup::offset);
    type.Field("group", &UIGroupFade::FadeGroup::group);
}
DESCRIBE(UIGroupFade) {
    type.Base<Component>();
    type.Field("fadeGroups", &UIGroupFade::fadeGroups);
}

void UIGroupFade::EachFrame() {
    for (auto& fade : fadeGroups) {
        float opacity = fade.curve.At(static_cast<float>(GameTime() * fade.rate + fade.offset));
        for (auto& group : fade.group)
            if (group) group->opacity = opacity;
    }
}
