#include "game/park/buildings/AnimationObject.h"

#include "engine/base/Describe.h"
#include "game/player/GameController.h"

DESCRIBE(AnimationObject) {
    type.Base<Component>();
    type.Field("ObjectName", &AnimationObject::ObjectName);
}

// A window may be there before the game is.
void AnimationObject::Register() {
    GameController* game = m_Inited ? nullptr : GameController::Instance();
    if (!game) return;
    m_Inited = true;
    game->AddAnimationObject(this);
}
