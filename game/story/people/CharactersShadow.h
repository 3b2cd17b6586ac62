#pragma once

#include <array>
#include <vector>

#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/Tintable.h"
#include "engine/scene/World.h"

// The shadows of all characters are drawn as one: each that is seen is a particle. It comes with the first of them.
class CharactersShadowController : public Component {
 public:
    static constexpr int MAX_PARTICLES = 100;
    static constexpr float SHADOW_SIZE = 1.28f;

    struct ParticleData {
        Ref<SceneObject> _transform;
        Vec3 _scale;
        Color32 _color;
        void GetParticle(Particle& particle) const;
    };

    static CharactersShadowController* FindOrMake();

    Ref<ParticleSystem> particleSystem;

    void AddParticle(const ParticleData* data) { targets.push_back(data); }
    void RemoveParticle(const ParticleData* data) { std::erase(targets, data); }
    void SetData();

    void WhenCreated() override;
    void EachFrameLate() override;

 private:
    static inline WorldValue<Ref<CharactersShadowController>> instance;
    std::array<Particle, MAX_PARTICLES> particles;
    std::vector<const ParticleData*> targets;   // in the order in which they were seen
    size_t targetsCount = 0;
};

// Where a character stands the ground is dark. His drawing has a shadow of its own, for other places; it goes.
class CharacterShadow : public Component, public Tintable {
 public:
    Ref<SceneObject> _transform;                // its place; none: this one
    Vec3 _scale{1, 1, 1};
    Color _color;
    Ref<Renderer> renderer;                     // tells whether it is seen

    Color Tint() const override { return _color; }
    void SetTint(Color tint) override { _data._color = _color = tint; }

    void WhenCreated() override;
    void WhenStarted() override;
    void WhenDisabled() override { Show(false); }

 private:
    void Show(bool visible);
    CharactersShadowController::ParticleData _data;
    Ref<CharactersShadowController> controller;
};
