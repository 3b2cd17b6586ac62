/*
 * Steps a world through time by hand and checks which sounds are heard and how loudly, without
 * anybody having to listen. Room holds a world with one source and turns the playing sounds into a
 * short text, which most cases compare after each Frame. The clips are silent ones of a chosen
 * length, since only time and loudness count here. The last case plays a real file through an
 * opened AudioDevice instead.
 */
#include <doctest/doctest.h>

#include "engine/audio/SoundSource.h"
#include "engine/audio/Sounds.h"
#include "engine/platform/AudioDevice.h"
#include "engine/platform/Files.h"
#include "tests/engine/assets/Content.h"

namespace {

// The world must be declared first: members are initialized in order, and the two below need it.
struct Room {
    World world;
    Sounds& sounds = world.Part<Sounds>();
    SoundSource* source = NewObject("Source")->Add<SoundSource>();

    SoundClip* Clip(const char* name, float seconds) {
        auto clip = SoundClip::Silence(seconds);
        clip->name = name;
        // The Assets take over the clip, so the pointer handed out is good only while the world
        // lives.
        return world.Part<Assets>().Adopt(std::move(clip));
    }
    // "rain 50, bird 100": what sounds, with its loudness in percent.
    std::string Heard() const {
        std::string all;
        for (auto& each : sounds.All())
            all += (all.empty() ? "" : ", ") + each.clip + " " + std::to_string(static_cast<int>(std::lround(each.volume * 100)));
        return all;
    }
};

}   // namespace

TEST_CASE("a clip plays for its length in real time, loops, rests and goes on") {
    Room room;
    room.source->clip = room.Clip("tune", 2);
    // Game time stands still from here on, and the sounds must go on regardless.
    room.world.clock.SetScale(0);
    room.source->Play();
    room.world.Frame(1.5f);
    CHECK(room.source->IsPlaying());
    room.source->Pause();
    room.world.Frame(10);
    CHECK_FALSE(room.source->IsPlaying());
    room.source->Play();   // half a second is left
    room.world.Frame(0.4f);
    CHECK(room.source->IsPlaying());
    room.world.Frame(0.2f);
    CHECK_FALSE(room.source->IsPlaying());

    room.source->Play();
    // IsPlaying is false at once, though the sound is still heard while it fades. The fade uses up
    // 1 of the 2 seconds, so after the next Play 0.9 seconds still sound and 0.2 more pass the
    // end.
    room.source->Pause(1);   // softly, and it goes on where it had become silent
    CHECK_FALSE(room.source->IsPlaying());
    room.world.Frame(0.5f);
    CHECK(room.Heard() == "tune 50");
    room.world.Frame(20);
    CHECK(room.Heard().empty());
    room.source->Play();
    room.world.Frame(0.9f);
    CHECK(room.Heard() == "tune 100");
    room.world.Frame(0.2f);
    CHECK_FALSE(room.source->IsPlaying());

    room.source->loop = true;
    room.source->Play();
    // Seven seconds are three rounds of 2 seconds and 1 second of the fourth. Without loop that
    // round has 1 second left: 0.9 is still inside it, 1.1 is past it.
    room.world.Frame(7);
    CHECK(room.source->IsPlaying());
    room.source->loop = false;   // the last round ends at its end
    room.world.Frame(0.9f);
    CHECK(room.source->IsPlaying());
    room.world.Frame(0.2f);
    CHECK_FALSE(room.source->IsPlaying());
}

TEST_CASE("loudness is that of source, sound, group and fade, at every moment") {
    Room room;
    SoundClip *rain = room.Clip("rain", 60), *bird = room.Clip("bird", 1);
    room.source->clip = rain;
    room.source->group = "Weather";
    room.source->Play();
    room.source->PlayOnce(bird, 0.5f);
    // The volume is set after both sounds began and still counts for them: the bird has 0.5 * 0.8
    // = 40 percent.
    room.source->volume = 0.8f;
    CHECK(room.Heard() == "rain 80, bird 40");

    SoundMix dry;
    dry.levels = {{"Weather", 0.5f}};
    // Halfway through the 2 seconds the group is at 0.75, and 0.75 * 0.8 gives 60; at the end it
    // is 0.5 * 0.8 = 40. The bird lasted 1 second and is gone.
    room.sounds.MoveTo(dry, 2);
    room.world.Frame(1);
    CHECK(room.Heard() == "rain 60");
    room.world.Frame(5);
    CHECK(room.Heard() == "rain 40");

    room.source->clip = room.Clip("sun", 60);
    // The new clip fades in while the old one fades out. After a quarter of the second, rain has
    // 0.75 * 40 = 30 and sun 0.25 * 40 = 10.
    room.source->Play(1);
    room.world.Frame(0.25f);
    CHECK(room.Heard() == "rain 30, sun 10");
    // Muting sets the loudness to 0 but stops neither the sounds nor the fade, so afterwards the
    // sun is at its full 40.
    room.source->muted = true;
    CHECK(room.Heard() == "rain 0, sun 0");
    room.world.Frame(1);
    CHECK(room.source->IsPlaying());
    room.source->muted = false;
    CHECK(room.Heard() == "sun 40");
}

TEST_CASE("of many short sounds the newest are heard: three of one, ten in all; the music stays") {
    Room room;
    room.source->clip = room.Clip("music", 60);
    room.source->Play();
    SoundClip* hit = room.Clip("hit", 1);
    for (int i = 1; i <= 5; ++i) room.source->PlayOnce(hit, 0.1f * static_cast<float>(i));
    CHECK(room.Heard() == "music 100, hit 30, hit 40, hit 50");
    // Each call makes a new clip, so the limit of three does not touch these nine, although they
    // share a name. With three hits there would be twelve short sounds; the two oldest hits give
    // way, and the music comes on top of the ten.
    for (int i = 0; i < 9; ++i) room.source->PlayOnce(room.Clip("other", 1));
    CHECK(room.sounds.All().size() == 11);
    CHECK(room.Heard().starts_with("music 100, hit 50, other 100"));
}

TEST_CASE("who is disabled or gone is silent and has forgotten what it played") {
    Room room;
    room.source->clip = room.Clip("tune", 60);
    SoundClip* hit = room.Clip("hit", 1);
    auto play = [&] { room.source->Play(), room.source->PlayOnce(hit); };
    play();
    room.source->SetEnabled(false);
    // Play and PlayOnce on a disabled source must do nothing, not wait for it to be enabled.
    play();
    CHECK(room.Heard() == "");
    room.source->SetEnabled(true);
    CHECK_FALSE(room.source->IsPlaying());
    play();
    CHECK(room.Heard() == "tune 100, hit 100");
    DestroyNow(room.source->object);
    CHECK(room.Heard() == "");
}

TEST_CASE("a sound comes from the content, and plays the same with a speaker") {
    // The path is relative, so the checks have to run from the top folder of the project.
    Content content({{"audio/tone.ogg", Files::Read("tests/engine/platform/tone.ogg").bytes}});
    REQUIRE(content.world.Part<AudioDevice>().Open());   // the checks have one that nobody hears
    REQUIRE(content.assets.LoadNow("audio"));
    auto* source = NewObject("Source")->Add<SoundSource>();
    source->clip = content.assets.Get<SoundClip>("audio/tone");
    REQUIRE(source->clip);
    CHECK(source->clip->Length() == doctest::Approx(0.1f));
    source->Play();
    content.world.Frame(0.05f);
    CHECK(source->IsPlaying());
    content.world.Frame(0.1f);
    CHECK_FALSE(source->IsPlaying());
}
