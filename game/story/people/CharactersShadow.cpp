#include "game/story/people/CharactersShadow.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"

DESCRIBE(CharactersShadowController) {
    type.Base<Component>();
    type.Field<&CharactersShadowController::particleSystem>();
}
DESCRIBE(CharacterShadow) {
    type.Base<Component>();
    type.Field("transform", &CharacterShadow::_transform);
    type.Field("scale", &CharacterShadow::_scale);
    type.Field("color", &CharacterShadow::_color);
    type.Field<&CharacterShadow::renderer>();
}

CharactersShadowController* CharactersShadowController::FindOrMake() {
    if (!instance.Get())
        if (auto* original = World::Current().Part<Assets>().Get<SceneObject>("characters/props/Shadows")) Clone(original);
    return instance.Get();
}

void CharactersShadowController::WhenCreated() {
    instance.Get() = this;
    if (!particleSystem) particleSystem = Get<ParticleSystem>();
    if (particleSystem) particleSystem->most = MAX_PARTICLES;
}
void CharactersShadowController::EachFrameLate() {
    SetData();
    if (particleSystem) particleSystem->SetParticles({particles.data(), targetsCount});
}
void CharactersShadowController::SetData() {
    targetsCount = std::min(targets.size(), particles.size());
    for (size_t i = 0; i < targetsCount; ++i) targets[i]->GetParticle(particles[i]);
}

void CharactersShadowController::ParticleData::GetParticle(Particle& particle) const {
    if (!_transform) return;
    particle.position = _transform->Position();
    particle.angles = -_transform->Angles();
    particle.size = _scale;
    particle.color = _color;
}

void CharacterShadow::WhenCreated() { _data = {_transform ? _transform.Get() : object, _scale * CharactersShadowController::SHADOW_SIZE, _color}; }

void CharacterShadow::WhenStarted() {
    if (!renderer) return;
    renderer->onVisibilityChanged.Add(this, &CharacterShadow::Show);
    Show(renderer->IsVisible());
    if (SceneObject* drawn = object->FindBelow("ground")) drawn->SetActive(false);
}
void CharacterShadow::Show(bool visible) {
    if (controller) controller->RemoveParticle(&_data);
    controller = visible ? CharactersShadowController::FindOrMake() : nullptr;
    if (controller) controller->AddParticle(&_data);
}
