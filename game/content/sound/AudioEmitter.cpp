/*
 * Lets buttons, animations and animation states ask AudioManager for a sound. The components hold
 * names or a clip and leave it to the manager to find and play them; without a manager they stay
 * silent. Sounds of animations and states go out as scene sounds, so they are heard only while the
 * manager's scene source is enabled.
 */
#include "game/content/sound/AudioEmitter.h"

#include "engine/base/Describe.h"
#include "game/content/sound/AudioManager.h"
#include "game/core/InvokeHelper.h"

DESCRIBE(AudioEmitter) {
    type.Base<Component>();
    type.Fields<&AudioEmitter::clipType, &AudioEmitter::customClipContainerName, &AudioEmitter::customClipName,
                &AudioEmitter::clip>();
    type.Operation("PlayUISound", &AudioEmitter::PlayUISound);
}
DESCRIBE(AudioTrigger) { type.Base<AudioEmitter>(); }
DESCRIBE(AudioClipComponent) {
    type.Base<Component>();
    type.Fields<&AudioClipComponent::playOnAwake, &AudioClipComponent::containerName, &AudioClipComponent::clipName>();
    type.Operation("Play", &AudioClipComponent::Play);
}
DESCRIBE(AnimationAudioEmitter) {
    type.Base<Component>();
    type.Operation("AnimationSound", &AnimationAudioEmitter::AnimationSound);
}
DESCRIBE(AnimationSoundBehaviour) {
    type.Base<StateBehaviour>();
    type.Fields<&AnimationSoundBehaviour::audioContainerName, &AnimationSoundBehaviour::audioClipName,
                &AnimationSoundBehaviour::timeDelay>();
}
DESCRIBE(AnimationRandomSoundBehaviour) {
    type.Base<StateBehaviour>();
    type.Fields<&AnimationRandomSoundBehaviour::audioContainerName, &AnimationRandomSoundBehaviour::audioClips,
                &AnimationRandomSoundBehaviour::timeDelay>();
}

static void PlaySceneSound(const std::string& container, const std::string& clip) {
    if (AudioManager* audio = AudioManager::Instance()) audio->PlaySceneSound(container, clip);
}

void AudioEmitter::PlayUISound() {
    AudioManager* audio = AudioManager::Instance();
    if (!audio) return;
    // A clip of its own wins over the type and needs no lookup by name. A custom sound goes to the
    // scene source, not to that of the windows, so it follows the rules of the park's sounds.
    if (clip) audio->PlayUISound(clip, 1);
    else if (clipType == AudioClipType::Custom) audio->PlaySceneSound(customClipContainerName, customClipName);
    else audio->PlayDefaultUISound(clipType);
}

void AudioClipComponent::Play() { PlaySceneSound(containerName, clipName); }
void AudioClipComponent::WhenStarted() {
    if (playOnAwake) Play();
}

void AnimationAudioEmitter::AnimationSound(const std::string& containerAndClip) {
    constexpr const char* between = " ,\\/";
    // In "Animals/AnimalHappy" the separator is at 7, which gives "Animals" and "AnimalHappy". A
    // text without a separator plays nothing.
    size_t end = containerAndClip.find_first_of(between);
    if (end == std::string::npos) return;
    std::string clip = containerAndClip.substr(end + 1);
    // The clip ends at the next separator, so whatever follows it is ignored. Exactly one
    // separator may stand between the names: with two in a row the clip's name comes out empty.
    PlaySceneSound(containerAndClip.substr(0, end), clip.substr(0, clip.find_first_of(between)));
}

static void PlayLater(const std::string& container, const std::string& clip, float delay) {
    // The names are copied into the call, since the behaviour may be gone when the delay is over.
    // The manager is looked up only then, and leaving the state does not take the sound back here.
    if (!clip.empty()) InvokeHelper::Invoke([container, clip] { PlaySceneSound(container, clip); }, delay);
}
void AnimationSoundBehaviour::WhenEntered(StateMachine&) { PlayLater(audioContainerName, audioClipName, timeDelay); }
void AnimationRandomSoundBehaviour::WhenEntered(StateMachine&) {
    if (audioClips.empty()) return;
    // An empty entry is drawn like the others and then dropped by PlayLater, so adding more of
    // them makes silence more frequent.
    int drawn = World::Current().random.Below(static_cast<int>(audioClips.size()));
    PlayLater(audioContainerName, audioClips[static_cast<size_t>(drawn)], timeDelay);
}
