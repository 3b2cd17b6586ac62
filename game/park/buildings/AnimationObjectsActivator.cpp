#include "game/park/buildings/AnimationObjectsActivator.h"

#include "engine/base/Describe.h"

DESCRIBE(AnimationObjectsActivator::AnimationObjectData) {
    type.Fields<&AnimationObjectsActivator::AnimationObjectData::animName,
                &AnimationObjectsActivator::AnimationObjectData::gObject>();
}
DESCRIBE(AnimationObjectsActivator) {
    type.Base<Component>();
    type.Fields<&AnimationObjectsActivator::animObjects, &AnimationObjectsActivator::OnlyOneObjActive>();
}

void AnimationObjectsActivator::WhenEnabled() {
    for (auto& each : animObjects)
        if (each.gObject) each.gObject->SetActive(false);
}

void AnimationObjectsActivator::SetActiveGameObject(std::string_view animName, bool active) {
    for (auto& each : animObjects) {
        if (!each.gObject) continue;
        if (OnlyOneObjActive) each.gObject->SetActive(false);
        if (each.animName == animName) each.gObject->SetActive(active);
    }
}
