#pragma once

#include "engine/graphics/ParticleSystem.h"

// An animation lets particles fly: once, or from one moment to another. Spare: no template has it yet.
class AnimEvent : public Component {
 public:
    Ref<ParticleSystem> ps;
    Ref<ParticleSystem> psLoop;

    void SetOn() { ps->Play(); }
    void SetOnLoop() { psLoop->Play(); }
    void SetOffLoop() { psLoop->Stop(); }
};
