#pragma once

#include <string>
#include <vector>

#include "engine/animation/StateGraph.h"
#include "engine/audio/SoundClip.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"
#include "game/content/sound/AudioClipType.h"

// What scenes and windows put on their objects to be heard.

// A button's sound, or one of its own.
class AudioEmitter : public Component {
 public:
    AudioClipType clipType = AudioClipType::DefaultButton;
    std::string customClipContainerName, customClipName;
    Ref<SoundClip> clip;   // instead of all these: for what is touched before the sounds are there

    void PlayUISound();
};

// The same, at every touch.
class AudioTrigger : public AudioEmitter, public PointerClickHandler {
 public:
    void OnPointerClick(PointerEvent&) override { PlayUISound(); }
};

// Plays when somebody says so, or as soon as it is there.
class AudioClipComponent : public Component {
 public:
    bool playOnAwake = false;
    std::string containerName, clipName;

    void Play();
    void WhenStarted() override;
};

// For events of an animation: "Animals/AnimalHappy" plays that clip of that container.
class AnimationAudioEmitter : public Component {
 public:
    void AnimationSound(const std::string& containerAndClip);
};

// For states of an animated thing: a sound some seconds after the state began.
class AnimationSoundBehaviour : public StateBehaviour {
 public:
    std::string audioContainerName, audioClipName;
    float timeDelay = 0;

    void WhenEntered(StateMachine& machine) override;
};
class AnimationRandomSoundBehaviour : public StateBehaviour {
 public:
    std::string audioContainerName;
    std::vector<std::string> audioClips;   // an empty one: silence this time
    float timeDelay = 0;

    void WhenEntered(StateMachine& machine) override;
};
