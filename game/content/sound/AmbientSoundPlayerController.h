#pragma once

#include <string>

#include "engine/audio/SoundMix.h"
#include "engine/audio/SoundSource.h"

class AudioDataBase;

// One of two voices that take turns, and the mix in which it alone is heard.
struct AmbientSoundPlayer {
    Ref<SoundSource> source;
    Ref<SoundMix> snaphot;
};

// Wind, water and birds of the park: one sound after the other, drawn at random, each fading into the next. Enabled while
// it plays.
class AmbientSoundPlayerController : public Component {
 public:
    enum class AmbientType { None = 0, Music = 1, AmbientSound = 2 };
    static constexpr const char* AMBIENT_AUDIO_CONTAINER = "AmbientAudioContainer";

    AmbientSoundPlayer player1, player2;
    float transitionDuration = 2;   // seconds

    void PlayAmbient();   // goes on when it plays already
    void StopAmbient();
    bool TrySwitchAmbient();
    bool ShouldSwitchClip() const;
    AmbientType GetNewAmbientType() const;

    void WhenCreated() override;
    void EachFrame() override { TrySwitchAmbient(); }

 private:
    void InitPlayers();
    void SwapPlayers() { std::swap(_primaryPlayer, _waitingPlayer); }
    void OnSceneChanged(std::string previous, std::string current);

    Ref<AudioDataBase> ambientSounds;
    std::string _activeSceneName;
    AmbientType _currentAmbientType = AmbientType::None;
    double _nextSwapTime = 0;       // in game time
    AmbientSoundPlayer *_primaryPlayer = &player1, *_waitingPlayer = &player2;
};
