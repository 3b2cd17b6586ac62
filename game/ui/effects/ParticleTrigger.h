#pragma once

#include <vector>

#include "engine/graphics/ParticleSystem.h"

// Turns particles on and off, such as the park's snow. What flies already finishes its way.
class ParticleTrigger : public Component {
 public:
    std::vector<Ref<ParticleSystem>> particleSystems;

    void Trigger() { Trigger(!m_state); }
    void Trigger(bool state);
    bool IsOn() const { return m_state; }

 private:
    friend struct Description;
    void SetState(bool state) { Trigger(state); }
    bool m_state = true;
};
