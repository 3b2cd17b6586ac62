#pragma once

#include <cstdint>
#include <memory>

#include "engine/platform/AudioMixer.h"
#include "engine/platform/Threads.h"

// The speaker: World::Current().Part<AudioDevice>(). Until it is opened, and where there is none, every call is
// harmless and nothing is kept.
class AudioDevice {
 public:
    AudioDevice() = default;
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;

    bool Open();
    void OpenForRecord();      // no speaker, and no time but the game's: who records it takes one stretch after the other
    void Record(float* leftAndRight, int frames) { mixer.Mix(leftAndRight, frames); }
    void Pause(bool value);    // all of it, for a game in the background

    // A short sound is decoded beside the game when it is first played: once heard, it is heard again.
    int Play(std::shared_ptr<const AudioSound> sound, Voice voice = {});
    void Change(int number, Voice voice) { mixer.Change(number, voice); }
    void Stop(int number) { mixer.Stop(number); }

 private:
    void Decode(const std::shared_ptr<const AudioSound>& sound);

    AudioMixer mixer;
    uint32_t device = 0;
    bool isRecorded = false;
    std::unique_ptr<Worker> decoder;
};
