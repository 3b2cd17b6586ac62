#include "game/park/buildings/BuildingAnimation.h"

#include "engine/animation/Tween.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(BuildingAnimation) {
    type.Base<Component>();
    type.Operation("AnimateClick", &BuildingAnimation::AnimateClick);
}
DESCRIBE(DefaultBuildingTweenAnimation) {
    type.Base<BuildingAnimation>();
    type.Fields<&DefaultBuildingTweenAnimation::animRoot, &DefaultBuildingTweenAnimation::animDuration,
                &DefaultBuildingTweenAnimation::minScale>();
}

void DefaultBuildingTweenAnimation::AnimateClick() {
    if (!animRoot || _endAnimTime >= GameTime()) return;
    const Vec3 scale = object->LocalScale();
    _endAnimTime = GameTime() + 2 * animDuration;
    Sequence().Append(Tween::Scale(animRoot, {scale.x, scale.y * minScale, scale.z}, animDuration)).Append(Tween::Scale(animRoot, scale, animDuration));
}
