#include "game/park/buildings/BuildingTransitions.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/TweenComponent.h"
#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"

DESCRIBE(BuildingTransitionAnimation) {
    type.Base<Component>();
    type.Fields<&BuildingTransitionAnimation::targetType, &BuildingTransitionAnimation::targetState,
                &BuildingTransitionAnimation::targetSkinName>();
}
DESCRIBE(BuildingTransitionPlayable) {
    type.Base<BuildingTransitionAnimation>();
    type.Field<&BuildingTransitionPlayable::clip>();
}
DESCRIBE(BuildingTweenTransition) {
    type.Base<BuildingTransitionAnimation>();
    type.Field<&BuildingTweenTransition::startId>();
}
DESCRIBE(BuildingAudioTransition) {
    type.Base<BuildingTransitionAnimation>();
    type.Fields<&BuildingAudioTransition::clipType, &BuildingAudioTransition::customClipContainerName,
                &BuildingAudioTransition::customClipName>();
}
DESCRIBE(BuildingParticlesTransition) {
    type.Base<BuildingTransitionAnimation>();
    type.Field<&BuildingParticlesTransition::targetParticleSystem>();
}
DESCRIBE(BuildingParticles) {
    type.Base<Component>();
    type.Field<&BuildingParticles::particles>();
}

void BuildingTransitionPlayable::PlayAnimation() {
    if (clip) object->GetOrAdd<ClipPlayer>()->Play(clip.Get());
}

void BuildingTweenTransition::PlayAnimation() { RestartTweens(object, startId.empty() ? "start" : startId); }

void BuildingAudioTransition::PlayAnimation() {
    if (!AudioManager::HasInstance()) return;
    if (clipType == AudioClipType::Custom) AudioManager::Instance()->PlaySceneSound(customClipContainerName, customClipName);
    else AudioManager::Instance()->PlayDefaultUISound(clipType);
}

void BuildingParticlesTransition::PlayAnimation() {
    object->SetActive(true);
    if (targetParticleSystem) targetParticleSystem->Play();
}

void BuildingParticles::WhenEnabled() {
    for (auto& system : particles)
        if (system) system->Play();
}
