#include "engine/audio/SoundClip.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/AudioDevice.h"
#include "engine/scene/World.h"

static constexpr float kLongestEffect = 10;   // seconds; what is longer is decoded while it plays, each time anew

std::unique_ptr<SoundClip> SoundClip::Read(std::string_view ogg) {
    std::string error;
    auto sound = AudioSound::Load(std::string(ogg), &error);
    if (!sound) {
        Log::Warning("The sound {}", error);
        return nullptr;
    }
    auto clip = std::make_unique<SoundClip>();
    clip->seconds = sound->Seconds();
    clip->sound = std::move(sound);
    return clip;
}

void SoundClip::WhenLoaded() {
    if (sound && seconds <= kLongestEffect) World::Current().Part<AudioDevice>().Prepare(sound);
}

std::unique_ptr<SoundClip> SoundClip::Silence(float seconds) {
    auto clip = std::make_unique<SoundClip>();
    clip->seconds = seconds;
    return clip;
}

DESCRIBE(SoundClip) { type.Base<Asset>(); }

static const AssetKind sounds(".ogg", [](std::string_view bytes, const std::string&) { return SoundClip::Read(bytes); });
