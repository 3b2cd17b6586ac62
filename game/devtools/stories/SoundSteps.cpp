/*
 * Records the game's sound while a story plays and writes it out as a .wav file. The recording
 * step opens the AudioDevice for it and hooks into the drawing pass; from then on each pass
 * appends one frame's worth of sound to the Recording that the World holds. The keeping step
 * writes what has gathered and empties it, so the next file begins where this one ended.
 */
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "engine/platform/AudioDevice.h"
#include "engine/platform/Files.h"
#include "game/devtools/stories/Disk.h"
#include "game/devtools/stories/StoryPhrase.h"
#include "game/devtools/stories/StoryStage.h"

// What a player's speaker would get: all that sounds, added up as the game does it.

namespace {

struct Recording {
    std::vector<float> leftAndRight;

    void Take(AudioDevice& speaker, float seconds) {
        // Rounded to whole frames of a left and a right number: at a rate of 48000, 1/60 second
        // would be 800 frames and 1600 floats.
        const int frames = static_cast<int>(seconds * AudioSound::kRate + 0.5f);
        const size_t before = leftAndRight.size();
        leftAndRight.resize(before + static_cast<size_t>(frames) * 2);
        speaker.Record(leftAndRight.data() + before, frames);
    }
    // A .wav file of floating numbers.
    std::string Write() const {
        std::string bytes;
        // Copies the first bytes of value as they lie in memory. These are the low ones, as .wav
        // wants them, on a little-endian machine only.
        auto add = [&bytes](uint32_t value, size_t size) { bytes.append(reinterpret_cast<const char*>(&value), size); };
        const auto length = static_cast<uint32_t>(leftAndRight.size() * sizeof(float));
        constexpr uint32_t kFloat = 3, kChannels = 2, kFrame = kChannels * sizeof(float);
        // 36 is what stands between this size and the samples: 4 bytes for "WAVE", 8 + 16 for the
        // format chunk and 8 for the head of the data chunk.
        bytes += "RIFF", add(length + 36, 4), bytes += "WAVEfmt ", add(16, 4);
        add(kFloat, 2), add(kChannels, 2), add(AudioSound::kRate, 4), add(AudioSound::kRate * kFrame, 4), add(kFrame, 2), add(8 * sizeof(float), 2);
        bytes += "data", add(length, 4);
        return bytes.append(reinterpret_cast<const char*>(leftAndRight.data()), length);
    }
};

}   // namespace

static void RecordSound(StoryStage& stage, const Words&) {
    World& world = stage.world;
    world.Part<AudioDevice>().OpenForRecord();
    world.OnPass(Pass::Drawing, [&stage, &world] { world.Part<Recording>().Take(world.Part<AudioDevice>(), stage.frameSeconds); });
}

static void KeepSound(StoryStage& stage, const Words& words) {
    Recording& recording = stage.Game().Part<Recording>();
    if (recording.leftAndRight.empty()) throw StoryFailure("nobody records it: write 'record the sound' before the game starts");
    const std::string file = stage.PlaceFor(words["name"], ".wav");
    RoomForStory room;
    if (!Files::Write(file, recording.Write())) throw StoryFailure("the sound cannot be written: " + file);
    recording = {};
    Say("sound: " + file);
}

static const StoryStep soundSteps[] = {
    {"record [the] sound", RecordSound, StoryStep::Holds::WholeStory},
    {"keep sound [called] {name}", KeepSound},
};
