/*
 * Destroys its object after the particles' duration, or with no delay when it has none.
 */
#include "game/match3/view/OneShotEffect.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"

DESCRIBE(OneShotEffect) {
    type.Base<Component>();
    type.Field<&OneShotEffect::particles>();
}

void OneShotEffect::WhenCreated() { Destroy(object, particles ? particles->duration : 0); }
