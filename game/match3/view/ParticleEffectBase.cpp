/*
 * Takes the particle system beside it and destroys the object after its duration plus lifetime.y;
 * without particles the object stays.
 */
#include "game/match3/view/ParticleEffectBase.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(ParticleEffectBase) {
    type.Base<Component>();
    type.Field<&ParticleEffectBase::killAfterLifetime>();
}

void ParticleEffectBase::WhenStarted() {
    ps = Get<ParticleSystem>();
    if (killAfterLifetime && ps) Destroy(object, ps->duration + ps->lifetime.y);
}
