#include "game/ui/effects/ParticleTrigger.h"

#include "engine/base/Describe.h"

DESCRIBE(ParticleTrigger) {
    type.Base<Component>();
    type.Fields<&ParticleTrigger::particleSystems, &ParticleTrigger::m_state>();
    type.Operation("Trigger", &ParticleTrigger::SetState);
}

void ParticleTrigger::Trigger(bool state) {
    m_state = state;
    for (auto& system : particleSystems)
        if (system) system->emits = state;
}
