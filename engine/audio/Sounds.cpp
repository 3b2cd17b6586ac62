#include "engine/audio/Sounds.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/audio/SoundSource.h"
#include "engine/base/Describe.h"
#include "engine/platform/AudioDevice.h"
#include "engine/scene/World.h"

namespace {

// A loudness on its way from one value to another.
struct Ramp {
    float from = 1, to = 1, seconds = 0;
    double start = 0;

    float At(double now) const {
        double done = seconds > 0 ? std::clamp((now - start) / seconds, 0., 1.) : 1;
        return static_cast<float>(from + (to - from) * done);
    }
    void Lead(float target, float duration, double now) { *this = {At(now), target, duration, now}; }
};

struct Playing {
    int number = 0;
    int onDevice = 0;
    Ref<SoundSource> source;
    Ref<SoundClip> clip;
    std::string name;          // both stay when the clip's bundle goes
    float length = 0;
    bool isHeld = false;
    float scale = 1;
    double started = 0;        // moves on with each round of a loop and with each pause
    double pausedAt = -1;      // may lie ahead, while it still fades
    bool ends = false;         // with its fade
    Ramp fade;
    Voice told;

    bool IsToPause() const { return pausedAt >= 0; }
    bool IsPausedAt(double now) const { return IsToPause() && now >= pausedAt; }
    bool Loops() const { return isHeld && source->loop; }
    bool IsOver(double now) const {
        if (!source || (ends && now >= fade.start + fade.seconds)) return true;
        return !IsToPause() && !Loops() && now >= started + length;
    }
};

}   // namespace

struct Sounds::Inner {
    const Clock& clock;
    AudioDevice& device;
    std::vector<Playing> playing;
    std::map<std::string, Ramp, std::less<>> groups;
    int lastNumber = 0;

    Playing* Find(int number) {
        auto found = std::find_if(playing.begin(), playing.end(), [&](Playing& each) { return each.number == number; });
        return number && found != playing.end() ? &*found : nullptr;
    }
    float LoudnessOf(std::string_view group) const {
        auto found = groups.find(group);
        return found == groups.end() ? 1 : found->second.At(clock.realTime);
    }
    Voice VoiceOf(const Playing& sound) const {
        const SoundSource& source = *sound.source;
        float volume = source.muted ? 0 : source.volume * sound.scale * sound.fade.At(clock.realTime) * LoudnessOf(source.group);
        return {std::max(volume, 0.f), source.pan, sound.Loops(), sound.IsPausedAt(clock.realTime)};
    }

    // Those that are over, and those that `mustGo` names, are heard no more.
    template <class MustGo>
    void Clear(MustGo&& mustGo) {
        std::erase_if(playing, [&](Playing& each) {
            bool isOver = each.IsOver(clock.realTime);
            if (!isOver && !mustGo(each)) return false;
            device.Stop(each.onDevice);
            return true;
        });
    }
    // Makes room for one more short sound.
    void Thin(const SoundClip& clip) {
        auto drop = [this](int most, auto&& counts) {
            auto isOne = [&](const Playing& each) { return !each.isHeld && counts(each); };
            auto surplus = std::count_if(playing.begin(), playing.end(), isOne) - most + 1;
            Clear([&](const Playing& each) { return surplus > 0 && isOne(each) && surplus-- > 0; });
        };
        Clear([](const Playing&) { return false; });
        drop(kMostOfOne, [&](const Playing& each) { return each.clip == &clip; });
        drop(kMostAtOnce, [](const Playing&) { return true; });
    }
    void Step() {
        if (playing.empty()) return;
        Clear([](const Playing&) { return false; });
        for (Playing& each : playing) {
            if (each.Loops() && !each.IsToPause() && each.length > 0)
                each.started += std::floor((clock.realTime - each.started) / each.length) * each.length;
            Voice voice = VoiceOf(each);
            if (voice != each.told) device.Change(each.onDevice, each.told = voice);
        }
    }
};

Sounds::Sounds(World& world) : inner(new Inner{world.clock, world.Part<AudioDevice>()}) {
    world.OnPass(Pass::Drawing, [this] { inner->Step(); });
}
Sounds::~Sounds() = default;

void Sounds::MoveTo(const SoundMix& mix, float seconds) {
    for (const SoundLevel& level : mix.levels) inner->groups[level.group].Lead(level.volume, seconds, inner->clock.realTime);
}
float Sounds::LoudnessOf(std::string_view group) const { return inner->LoudnessOf(group); }

std::vector<Sounds::Heard> Sounds::All() const {
    std::vector<Heard> all;
    for (const Playing& each : inner->playing)
        if (!each.IsPausedAt(inner->clock.realTime) && !each.IsOver(inner->clock.realTime)) all.push_back({each.name, inner->VoiceOf(each).volume});
    return all;
}

int Sounds::Play(SoundSource& source, SoundClip& clip, Kind kind, float volumeScale, float fadeSeconds) {
    if (kind == Kind::Once) inner->Thin(clip);
    Playing sound;
    sound.number = ++inner->lastNumber;
    sound.source = &source;
    sound.clip = &clip;
    sound.name = clip.name;
    sound.length = clip.Length();
    sound.isHeld = kind == Kind::Held;
    sound.scale = volumeScale;
    sound.started = inner->clock.realTime;
    if (fadeSeconds > 0) sound.fade = {0, 1, fadeSeconds, sound.started};
    sound.told = inner->VoiceOf(sound);
    sound.onDevice = inner->device.Play(clip.Sound(), sound.told);
    inner->playing.push_back(std::move(sound));
    return inner->lastNumber;
}

void Sounds::Pause(int voice, float fadeSeconds) {
    Playing* sound = inner->Find(voice);
    if (!sound || sound->IsToPause() || sound->IsOver(inner->clock.realTime)) return;
    sound->pausedAt = inner->clock.realTime + fadeSeconds;
    if (fadeSeconds > 0) sound->fade.Lead(0, fadeSeconds, inner->clock.realTime);
}
bool Sounds::Resume(int voice, const SoundClip* clip, float fadeSeconds) {
    Playing* sound = inner->Find(voice);
    if (!sound || !sound->IsToPause() || sound->clip != clip) return false;
    const double pausedAt = std::exchange(sound->pausedAt, -1);
    sound->started += std::max(inner->clock.realTime - pausedAt, 0.);
    sound->fade.Lead(1, fadeSeconds, inner->clock.realTime);
    return true;
}
void Sounds::Fade(int voice, float seconds) {
    Playing* sound = inner->Find(voice);
    if (!sound) return;
    sound->ends = true;
    sound->fade.Lead(0, sound->IsPausedAt(inner->clock.realTime) ? 0 : seconds, inner->clock.realTime);
    inner->Clear([](const Playing&) { return false; });
}
bool Sounds::IsPlaying(int voice) const {
    const Playing* sound = inner->Find(voice);
    return sound && !sound->IsToPause() && !sound->IsOver(inner->clock.realTime);
}
void Sounds::StopAll(const SoundSource& source) {
    inner->Clear([&](const Playing& each) { return each.source == &source; });
}

DESCRIBE(SoundLevel) {
    type.Fields<&SoundLevel::group, &SoundLevel::volume>();
}
DESCRIBE(SoundMix) {
    type.Base<Asset>();
    type.Field<&SoundMix::levels>();
}
