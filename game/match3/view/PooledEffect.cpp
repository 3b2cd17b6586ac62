/*
 * Switches an effect between shown and resting, and lets the automatic kind return by itself.
 * PoolManager calls OnPoolExit when it lends a copy and OnPoolEnter when it takes one back; the
 * idle flag set there makes a second return harmless.
 */
#include "game/match3/view/PooledEffect.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/view/PoolManager.h"

DESCRIBE(PooledEffect) {
    type.Base<Component>();
    type.Field<&PooledEffect::particles>();
}
DESCRIBE(AutoPushParticleEffect) { type.Base<PooledEffect>(); }
DESCRIBE(ManualPushParticleEffect) { type.Base<PooledEffect>(); }

void PooledEffect::OnPoolExit() {
    idle = false;
    object->SetActive(true);
    if (particles) particles->Play();
}
void PooledEffect::OnPoolEnter() {
    idle = true;
    if (particles) particles->Stop();
    object->SetActive(false);
}

PooledEffect::Memento PooledEffect::GetState() const { return {object->Position(), object->Rotation()}; }
void PooledEffect::SetState(const Memento& state) {
    object->SetPosition(state.position);
    object->SetRotation(state.rotation);
}

void AutoPushParticleEffect::OnPoolExit() {
    PooledEffect::OnPoolExit();
    Run(Return());
}
Routine AutoPushParticleEffect::Return() {   // ends with the effect, and when somebody gave it back already
    co_await Seconds(particles ? particles->duration : 0);
    // The object's name has to be that of its group, or Push finds no pool and destroys the
    // effect.
    SessionAssistant::main->Pool()->Push(object->name, this);
}
