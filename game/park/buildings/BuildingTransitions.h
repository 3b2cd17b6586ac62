#pragma once

#include <string>
#include <vector>

#include "engine/animation/Clip.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/content/sound/AudioClipType.h"
#include "game/park/buildings/Building.h"

// Celebrates one change of a building: that to this look, in this state, in this way.
class BuildingTransitionAnimation : public Component {
 public:
    BuildingTransitionType targetType = BuildingTransitionType::None;
    Building::State targetState = Building::State::Default;
    std::string targetSkinName;

    virtual bool ShouldPlay(BuildingTransitionType type, Building::State newState, const std::string& newSkinName) {
        return type == targetType && newState == targetState && newSkinName == targetSkinName;
    }
    virtual void PlayAnimation() = 0;
};

class BuildingTransitionPlayable : public BuildingTransitionAnimation {
 public:
    Ref<Clip> clip;
    void PlayAnimation() override;
};
class BuildingTweenTransition : public BuildingTransitionAnimation {
 public:
    std::string startId;             // of the tweens on its object; empty: "start"
    void PlayAnimation() override;
};
class BuildingAudioTransition : public BuildingTransitionAnimation {
 public:
    AudioClipType clipType = AudioClipType::Custom;
    std::string customClipContainerName, customClipName;
    void PlayAnimation() override;
};
class BuildingParticlesTransition : public BuildingTransitionAnimation {
 public:
    Ref<ParticleSystem> targetParticleSystem;
    void PlayAnimation() override;
};

// Plays whenever it is shown.
class BuildingParticles : public Component {
 public:
    std::vector<Ref<ParticleSystem>> particles;
    void WhenEnabled() override;
};
