#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/audio/SoundClip.h"
#include "engine/audio/SoundMix.h"

class SoundSource;
class World;

// All that sounds in a world: World::Current().Part<Sounds>(). Sources play through it.
class Sounds {
 public:
    explicit Sounds(World& world);
    ~Sounds();

    // Many at once are a noise: of one sound played once the newest three are heard, of all of them the newest ten.
    static constexpr int kMostOfOne = 3, kMostAtOnce = 10;

    // Leads the groups from their loudness of now to that of the mix.
    void MoveTo(const SoundMix& mix, float seconds);
    float LoudnessOf(std::string_view group) const;   // 1 until a mix names it

    // What sounds at this moment and how loud, the oldest first: for stories and checks.
    struct Heard {
        std::string clip;
        float volume;
    };
    std::vector<Heard> All() const;

 private:
    friend class SoundSource;
    enum class Kind { Held, Once };
    int Play(SoundSource& source, SoundClip& clip, Kind kind, float volumeScale, float fadeSeconds);
    void Pause(int voice, float fadeSeconds);
    bool Resume(int voice, const SoundClip* clip, float fadeSeconds);   // false when it does not rest in this clip
    void Fade(int voice, float seconds);             // to its end
    bool IsPlaying(int voice) const;
    void StopAll(const SoundSource& source);

    struct Inner;
    std::unique_ptr<Inner> inner;
};
