#include "engine/audio/SoundClip.h"

#include "engine/assets/Assets.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/platform/AudioMixer.h"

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

std::unique_ptr<SoundClip> SoundClip::Silence(float seconds) {
    auto clip = std::make_unique<SoundClip>();
    clip->seconds = seconds;
    return clip;
}

DESCRIBE(SoundClip) { type.Base<Asset>(); }

static const AssetKind sounds(".ogg", [](std::string_view bytes, const std::string&) { return SoundClip::Read(bytes); });
