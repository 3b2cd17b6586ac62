#include "game/match3/pieces/ice/IceMushroom.h"

#include "engine/base/Describe.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"

using Match3Engine::Constants;

DESCRIBE(IceMushroom) {
    type.Base<CollectibleChip>();
    type.Field("processParticles", &IceMushroom::_processParticles);
}

void IceMushroom::DoCollect() {
    if (_processParticles) _processParticles->Play();
    Run(CollectRoutine(Constants::ICE_MUSHROOM_COLLECT_EFFECT, "Not collect ice mushroom!"));
}

void IceMushroom::DoFocused() {
    CollectibleChip::DoFocused();
    UnFreeze();
}

bool IceMushroom::DoExplode(Interact::Explosion type) {
    if (type == Interact::Explosion::Fire) Freeze();
    return CollectibleChip::DoExplode(type);
}

void IceMushroom::Freeze() {
    if (IsCollecting() || std::exchange(_selfFreeze, true)) return;
    Run(FreezeRoutine());
}
Routine IceMushroom::FreezeRoutine() {
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    BusyHold still = swappingAnim.Hold();   // no basket takes it now
    if (_processParticles) _processParticles->Play();
    co_await Seconds(0.1f);
    if (_processParticles) _processParticles->Stop();
    ContentAssistant::main->GetItem(Constants::FROST_BOOM_EFFECT, object->Position());
    FieldAssistant::main->AddLayer(Constants::ICE_ABILITY, *this, {.ice = 2});
}
