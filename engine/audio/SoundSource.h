#pragma once

#include <string>

#include "engine/audio/SoundClip.h"
#include "engine/scene/Component.h"

// Where sounds come from: one clip that it holds, and any number of short ones over it. All fields can be changed while
// it sounds. Whether it plays is decided by the world's clock, so it is the same without a speaker. Disabled, it is
// silent and has forgotten what it played.
class SoundSource : public Component {
 public:
    Ref<SoundClip> clip;
    bool loop = false;
    float volume = 1;
    bool muted = false;        // goes on unheard; its volume stays
    float pan = 0;             // -1 left, 1 right
    std::string group;         // whose loudness a SoundMix sets; see Sounds

    // The clip goes on from where it was paused, else it starts anew. With a fade, what sounded before goes as softly
    // as the new one comes.
    void Play(float fadeSeconds = 0);
    void Pause(float fadeSeconds = 0);
    void Stop(float fadeSeconds = 0);   // the clip, not the short ones
    void SetPlaying(bool value) { value ? Play() : Stop(); }   // for a toggle
    bool IsPlaying() const;             // the clip; not while it is paused

    // Once, over whatever else sounds here.
    void PlayOnce(SoundClip* sound, float volumeScale = 1);

    void WhenDisabled() override;

 private:
    int voice = 0;   // of the clip
};
