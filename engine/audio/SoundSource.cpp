#include "engine/audio/SoundSource.h"

#include "engine/audio/Sounds.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"

static Sounds& AllSounds() { return World::Current().Part<Sounds>(); }

void SoundSource::Play(float fadeSeconds) {
    if (!IsActiveAndEnabled()) return;
    if (AllSounds().Resume(voice, clip, fadeSeconds)) return;
    Stop(fadeSeconds);
    voice = clip ? AllSounds().Play(*this, *clip, Sounds::Kind::Held, 1, fadeSeconds) : 0;
}

void SoundSource::Pause(float fadeSeconds) { AllSounds().Pause(voice, fadeSeconds); }
void SoundSource::Stop(float fadeSeconds) { AllSounds().Fade(std::exchange(voice, 0), fadeSeconds); }
bool SoundSource::IsPlaying() const { return voice && AllSounds().IsPlaying(voice); }

void SoundSource::PlayOnce(SoundClip* sound, float volumeScale) {
    if (sound && IsActiveAndEnabled()) AllSounds().Play(*this, *sound, Sounds::Kind::Once, volumeScale, 0);
}

void SoundSource::WhenDisabled() {
    AllSounds().StopAll(*this);
    voice = 0;
}

DESCRIBE(SoundSource) {
    type.Base<Component>();
    type.Fields<&SoundSource::clip, &SoundSource::loop, &SoundSource::volume, &SoundSource::muted, &SoundSource::pan,
                &SoundSource::group>();
    type.Operation("Play", &SoundSource::Play);
    type.Operation("Stop", &SoundSource::Stop);
    type.Operation("SetPlaying", &SoundSource::SetPlaying);
}
