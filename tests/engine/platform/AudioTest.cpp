/*
 * Tests sounds, the mixer that adds voices up, and the device that plays them. One short tone is
 * used throughout, both packed and decoded beforehand, and both must sound alike. The mixer is
 * driven by hand in stretches of a hundredth of a second, so time passes only when a test listens,
 * and loudness is judged by the peak of each stretch.
 */
#include <SDL.h>
#include <doctest/doctest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/platform/AudioDevice.h"
#include "engine/platform/Files.h"

namespace {

enum class Kind { Packed, Decoded };

// A tenth of a second of a steady tone, in one channel.
std::shared_ptr<const AudioSound> Tone(Kind kind) {
    std::string error;
    auto tone = AudioSound::Load(Files::Read("tests/engine/platform/tone.ogg").bytes, &error);
    REQUIRE_MESSAGE(tone, error);
    if (kind == Kind::Decoded) tone->Decode();
    return tone;
}

constexpr int kStretch = 480;   // a hundredth of a second

// Creating one moves the mixer on by a stretch, so every Heard(mixer) is the next piece of sound
// and even an unchecked one counts as time.
struct Heard {
    std::vector<float> samples = std::vector<float>(kStretch * 2);
    explicit Heard(AudioMixer& mixer) { mixer.Mix(samples.data(), kStretch); }
    // Left and right samples alternate, so side 0 reads the even places and side 1 the odd ones.
    float Peak(int side) const {
        float peak = 0;
        for (int i = side; i < kStretch * 2; i += 2) peak = std::max(peak, std::fabs(samples[static_cast<size_t>(i)]));
        return peak;
    }
    float Left() const { return Peak(0); }
    float Right() const { return Peak(1); }
};

}   // namespace

TEST_CASE("a sound knows its length, and a file that is none says why") {
    for (Kind kind : {Kind::Packed, Kind::Decoded}) CHECK(Tone(kind)->Seconds() == doctest::Approx(0.1f));
    std::string error, file = Files::Read("tests/engine/platform/tone.ogg").bytes;
    // Nothing at all, another format, and the right format cut off after 100 bytes all get the
    // same message.
    for (const std::string& broken : {std::string(), std::string("RIFF"), file.substr(0, 100)}) {
        error.clear();
        CHECK_FALSE(AudioSound::Load(broken, &error));
        CHECK(error == "is no Ogg Vorbis file");
    }
}

TEST_CASE("voices have loudness and place, end by themselves or go on for ever") {
    for (Kind kind : {Kind::Packed, Kind::Decoded}) {
        CAPTURE(static_cast<int>(kind));
        AudioMixer mixer;
        mixer.Play(Tone(kind), {.volume = 0.5f, .pan = 1});
        Heard first(mixer);
        CHECK(first.Left() == 0);
        // The tone peaks at about 0.5, and half the volume makes 0.25 of it, all on the right.
        CHECK(first.Right() == doctest::Approx(0.25f).epsilon(0.05));
        // With the first stretch these make ten, the whole tenth of a second, so the next one is
        // silent.
        for (int i = 0; i < 9; ++i) CHECK(Heard(mixer).Right() > 0.2f);
        CHECK(Heard(mixer).Right() == 0);

        int endless = mixer.Play(Tone(kind), {.loop = true});
        mixer.Play(Tone(kind), {});
        CHECK(Heard(mixer).Left() == doctest::Approx(1).epsilon(0.05));   // two of a half each
        // The single voice ends after ten stretches; what sounds on over the other sixteen is the
        // loop alone.
        for (int i = 0; i < 25; ++i) CHECK(Heard(mixer).Left() > 0.45f);
        // The settings are replaced as a whole, so loop has to be named again.
        mixer.Change(endless, {.volume = 0, .loop = true});
        Heard fading(mixer);
        // The change is spread over one stretch: this one still sounds and only the next is
        // silent.
        CHECK(fading.Left() > 0.3f);                                      // no click
        CHECK(Heard(mixer).Left() == 0);
        mixer.Change(endless, {.loop = true});
        Heard back(mixer);
        mixer.Stop(endless);
        Heard stopping(mixer);
        CHECK(Heard(mixer).Left() == 0);
        mixer.Change(endless, {.loop = true});                            // harmless now
        CHECK(Heard(mixer).Left() == 0);
    }
}

TEST_CASE("a paused voice goes on where it stood") {
    AudioMixer mixer;
    int number = mixer.Play(Tone(Kind::Packed), {});
    Heard first(mixer);
    mixer.Change(number, {.paused = true});
    Heard fading(mixer);
    for (int i = 0; i < 20; ++i) CHECK(Heard(mixer).Left() == 0);
    mixer.Change(number, {});
    int heard = 0;
    while (Heard(mixer).Left() > 0) ++heard;
    // Ten stretches less the first and the one that faded out. The twenty silent ones used up
    // nothing of the tone.
    CHECK(heard == 8);
}

TEST_CASE("the game plays the same with a speaker and without one") {
    ::setenv("SDL_AUDIODRIVER", "no such driver", 1);
    AudioDevice none;
    // The failure to open is expected, so printing is off while it is provoked.
    Log::Print(false);
    CHECK_FALSE(none.Open());
    Log::Print(true);
    ::setenv("SDL_AUDIODRIVER", "dummy", 1);
    AudioDevice device;
    REQUIRE(device.Open());
    // The closed device has to take the same calls as the open one, including no sound at all and
    // a second stop of the same voice.
    for (AudioDevice* each : {&none, &device}) {
        int number = each->Play(Tone(Kind::Decoded), {.loop = true});
        each->Play(nullptr);
        each->Pause(true);
        each->Pause(false);
        each->Change(number, {.volume = 0.5f});
        each->Stop(number);
        each->Stop(number);
    }
}

TEST_CASE("what a speaker would get can be recorded without one") {
    AudioDevice device;
    device.OpenForRecord();
    for (int i = 0; i < 2; ++i) device.Play(Tone(Kind::Decoded), {.volume = 0.5f});
    std::vector<float> heard(kStretch * 2);
    device.Record(heard.data(), kStretch);
    // Two voices of 0.5 * 0.5 = 0.25 each add up to 0.5.
    CHECK(std::ranges::max(heard) == doctest::Approx(0.5f).epsilon(0.05));
}
