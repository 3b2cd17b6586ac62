#pragma once

#include "engine/base/Math.h"
#include "engine/scene/World.h"

class ParticleSystem;

// An effect of the board that rests in its pool between two uses.
class PooledEffect : public Component {
 public:
    struct Memento {
        Vec3 position;
        Quat rotation{};
    };
    Ref<ParticleSystem> particles;

    virtual void OnPoolExit();    // it is shown
    virtual void OnPoolEnter();   // it rests
    bool IsIdle() const { return idle; }

    Memento GetState() const;   // spare
    void SetState(const Memento& state);

 private:
    bool idle = false;
};

// Goes back by itself when its particles have played one round.
class AutoPushParticleEffect : public PooledEffect {
 public:
    void OnPoolExit() override;

 private:
    Routine Return();
};

// Stays until its user gives it back.
class ManualPushParticleEffect : public PooledEffect {};
