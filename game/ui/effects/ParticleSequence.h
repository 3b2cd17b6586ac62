#pragma once

#include <vector>

#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/BoundEvent.h"

// Single particles at places and times that a designer chose: a firework of five stars. It plays whenever it is
// enabled. Spare: no window has any of these yet.
class ParticleSequence : public Component {
 public:
    struct EmitParams {
        Vec3 position;
        Color color;
        ParticleStart param;   // whatever else this one has of its own
    };
    struct SequencePart {
        float delay = 0.5f;    // seconds before it
        std::vector<EmitParams> emitParams;
    };
    Ref<ParticleSystem> particleSystem;
    std::vector<SequencePart> sequence;

    void WhenEnabled() override { series = Run(Play()); }
    void WhenDisabled() override { series.Stop(); }

 private:
    Routine Play();
    RoutineHandle series;
};

// One of several sequences at a time.
class ParticleSequenceSwitcher : public Component {
 public:
    std::vector<Ref<ParticleSequence>> components;   // none: those on its object

    void Switch();   // to the next one, after the last to the first
    int Current() const { return m_current; }

    void WhenCreated() override;

 private:
    int m_current = 0, m_count = 0;
};

// Bursts in even steps, for a while.
class ParticleSystemEmmiter : public Component {
 public:
    Ref<ParticleSystem> system;
    int emisionCount = 1;                  // of one burst
    float duration = 2, emitPause = 0.1f;  // seconds
    BoundEvent<> OnEmit;                   // at each burst
    BoundEvent<> OnDestroy;                // when its particles have lived their time

    void Emit();
    void Reset();                          // once more
    void Destroy() {}

    void WhenStarted() override { m_EmitPause = emitPause; }
    void EachFrame() override;

 private:
    float m_Duration = 0, m_EmitPause = 0;
};

// An animation lets one of several systems play, by its number.
class ParticlesEmissionController : public Component {
 public:
    int intParam = 0;                      // the last one
    bool includeChildren = true;
    std::vector<Ref<ParticleSystem>> particles;

    void AnimationHandler(int index);
};
