#pragma once

#include <memory>
#include <string_view>

#include "engine/assets/Asset.h"

class AudioSound;

// A sound as the content has it. Its length is known without a speaker.
class SoundClip : public Asset {
 public:
    SoundClip() = default;                                            // lasts no time
    static std::unique_ptr<SoundClip> Read(std::string_view ogg);     // none when it cannot be played
    static std::unique_ptr<SoundClip> Silence(float seconds);         // for pauses between sounds, and for checks

    float Length() const { return seconds; }                          // in seconds
    const std::shared_ptr<const AudioSound>& Sound() const { return sound; }

 private:
    std::shared_ptr<const AudioSound> sound;
    float seconds = 0;
};
