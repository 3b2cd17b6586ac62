#include "game/story/people/AnimationObjectsActivator.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(AnimationObjectsActivator::AnimationObjectData) {
    type.Field("animName", &AnimationObjectsActivator::AnimationObjectData::animName);
    type.Field("gObject", &AnimationObjectsActivator::AnimationObjectData::gObject);
}
DESCRIBE(AnimationObjectsActivator) {
    type.Base<Component>();
    type.Field("animObjects", &AnimationObjectsActivator::animObjects);
    type.Field("OnlyOneObjActive", &AnimationObjectsActivator::OnlyOneObjActive);
}

void AnimationObjectsActivator::SetActiveGameObject(const std::string& name, bool active) {
    for (auto& each : animObjects)
        if (each.gObject && OnlyOneObjActive) each.gObject->SetActive(false);
    for (auto& each : animObjects)
        if (each.gObject && each.animName == name) each.gObject->SetActive(active);
}
