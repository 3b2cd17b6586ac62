/*
 * Connects the mixer to an SDL audio device. Once Open has succeeded, SDL calls Fill on its own
 * thread whenever it needs sound, and Fill has the mixer write it. For a recording no device is
 * needed, and Play works all the same. Play also has short sounds decoded on a worker, so that
 * later plays can use finished samples.
 */
#include "engine/platform/AudioDevice.h"

#include <SDL.h>

#include "engine/base/Log.h"

AudioDevice::~AudioDevice() {
    if (!device) return;
    // Closing comes first: after it SDL no longer calls Fill, which uses the mixer.
    SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

static void Fill(void* mixer, Uint8* out, int bytes) {
    // One frame is two floats, so 4096 bytes are 512 frames.
    static_cast<AudioMixer*>(mixer)->Mix(reinterpret_cast<float*>(out), bytes / static_cast<int>(2 * sizeof(float)));
}

bool AudioDevice::Open() {
    if (device) return true;
    SDL_AudioSpec wanted{};
    wanted.freq = AudioSound::kRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 512;   // a hundredth of a second: a tap must sound at once
    wanted.callback = Fill;
    wanted.userdata = &mixer;
    bool isReady = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
    // Allowing no changes makes SDL convert for the hardware, so Fill can count on the format
    // asked for.
    if (isReady) device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device) {
        Log::Warning("The game stays silent: {}", SDL_GetError());
        if (isReady) SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    // SDL opens a device paused.
    Pause(false);
    return true;
}

void AudioDevice::OpenForRecord() { isRecorded = true; }

void AudioDevice::Pause(bool value) {
    if (device) SDL_PauseAudioDevice(device, value);
}

static constexpr float kShort = 10;   // seconds; what is longer would take much memory

int AudioDevice::Play(std::shared_ptr<const AudioSound> sound, Voice voice) {
    if ((!device && !isRecorded) || !sound) return 0;
    if (sound->Seconds() <= kShort && !sound->IsDecoded()) Decode(sound);
    return mixer.Play(std::move(sound), voice);
}

void AudioDevice::Decode(const std::shared_ptr<const AudioSound>& sound) {
    if (!decoder) decoder = std::make_unique<Worker>();
    // A weak pointer, so that a sound dropped while it waits is not decoded for nobody.
    decoder->Post([wanted = std::weak_ptr(sound)] {
        if (auto sound = wanted.lock()) sound->Decode();
    });
}
