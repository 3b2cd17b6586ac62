#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

// A sound from an Ogg Vorbis file of 48 kHz. It stays small and is decoded while it plays, unless it was decoded before.
class AudioSound {
 public:
    // None when the file cannot be played; `error` says why. From any thread.
    static std::shared_ptr<const AudioSound> Load(std::string file, std::string* error = nullptr);
    void Decode() const;   // for short ones that are heard often; from any thread, and while it plays
    bool IsDecoded() const { return isDecoded; }

    float Seconds() const { return static_cast<float>(frames) / kRate; }

    static constexpr int kRate = 48000;

 private:
    friend class AudioMixer;
    struct Stream;

    std::string file;
    size_t frames = 0;
    int channels = 1;
    mutable std::once_flag once;
    mutable std::atomic<bool> isDecoded = false;
    mutable std::vector<int16_t> samples;
};

struct Voice {
    float volume = 1;
    float pan = 0;         // -1 left, 1 right
    bool loop = false;
    bool paused = false;
    bool operator==(const Voice&) const = default;
};

// Adds up what plays. It knows no device, and nothing of the game: who plays, how loud and how long is decided
// elsewhere.
class AudioMixer {
 public:
    AudioMixer();
    ~AudioMixer();

    int Play(std::shared_ptr<const AudioSound> sound, Voice voice);   // returns the number to change it by
    void Change(int number, Voice voice);                             // harmless when it has ended
    void Stop(int number);
    void Mix(float* leftAndRight, int frames);                        // the next stretch of sound

 private:
    struct Playing;
    Playing* Find(int number);

    std::mutex lock;
    std::vector<std::unique_ptr<Playing>> playing;
    std::vector<int16_t> scratch;
    int lastNumber = 0;
};
