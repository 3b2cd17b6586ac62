#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/audio/SoundSource.h"
#include "engine/scene/World.h"

// Everything that is heard in a level. Callers name a group of sounds; one of its clips is played, and each group at
// most once in a short while: a cascade that crushes twenty chips is one crunch, and a row of bombs no blast. Fanfares
// lower the music.
class AudioAssistant : public Component {
 public:
    using Clips = std::vector<Ref<SoundClip>>;

    static inline WorldValue<Ref<AudioAssistant>> main;

    static void Shot(std::string_view clip);
    static void Shot(std::string_view clip, float delay);
    static void ShotForced(std::string_view clip, float delay);   // even if the group has just sounded
    static void ShotWithFadeMusic(std::string_view clip, float muteSpeed, float unmuteSpeed, float unmuteDelay);
    static void FadeMusic(float muteDuration, float muteSpeed, float unmuteSpeed, float unmuteDelay);
    static void SwitchSound(bool enable);
    static void SwitchMusic(bool enable);

    void PlayMusic(std::string_view track);   // "Menu" or "Field"
    Routine PlayDelayed(Ref<SoundClip> clip, float delay);

    Ref<SoundClip> menuMusic, fieldMusic;
    Clips coinsAdd, rainbowCrush, jamBottom, chipHit, chipCrush, blockCrush, iceCrush, ropeCrush, grassCrush, tileCharge;
    Clips bomb0Crush, bomb1Crush, bomb2Crush, bomb3Crush, swapSuccess, swapFailed, createBomb, createRainbow, getCoin;
    Clips matchFly, timeWarrning, youWin, youLose, buy, flaskFill, tapTiles, tapFreezedTiles, tapJellyTiles, tapStoneTiles;
    Clips levelStart, goalDone, movesLow, starGet;
    Clips tapTiedTiles, rocketFly, uniqueObjectAppear, fakeMoveSound, snowflakeClickSound, dragonRocketFlySound;

    void WhenCreated() override;

 private:
    static constexpr float mixBufferClearDelay = 0.05f, kMusicFade = 0.8f;   // seconds
    static constexpr const char* kBundle = "audio";
    enum class Mixing { OncePerWhile, Always };
    static const Clips& ClipsOf(std::string_view group);
    static SoundClip* Draw(std::string_view group, Mixing mixing);
    void PlayAmongOthers(SoundClip& clip);
    Ref<SoundClip> MusicOfPlace() const;
    Routine ClearMixBuffer();
    Routine FadeMusicRoutine(float muteDuration, float muteSpeed, float unmuteSpeed, float unmuteDelay);

    static inline WorldValue<std::unordered_map<std::string, Clips>> data;   // the groups by their names
    static inline WorldValue<std::vector<std::string>> mixBuffer;            // those that have just sounded
    Ref<SoundSource> music, sfx;
    struct Crowd {
        float size = 0;          // how many of a kind sounded when the last one joined
        double lastJoined = 0;
    };
    std::unordered_map<std::string, Crowd> crowds;
};
