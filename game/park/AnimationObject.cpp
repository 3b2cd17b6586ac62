#include "game/park/AnimationObject.h"

#include "engine/base/Describe.h"
#include "game/core/GameController.h"

DESCRIBE(AnimationObject) {
    type.Base<Component>();
    type.Field("ObjectName", &AnimationObject::ObjectName);
}

void AnimationObject::WhenCreated() {
    if (GameController* game = GameController::Instance()) game->AddAnimationObject(this);
}
