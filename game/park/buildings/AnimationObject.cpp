#include "game/park/buildings/AnimationObject.h"

#include "engine/base/Describe.h"
#include "game/player/GameController.h"

DESCRIBE(AnimationObject) {
    type.Base<Component>();
    type.Field("ObjectName", &AnimationObject::ObjectName);
}

void AnimationObject::WhenCreated() {
    if (GameController* game = GameController::Instance()) game->AddAnimationObject(this);
}
