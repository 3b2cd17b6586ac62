/*
 * Reads Ogg Vorbis sounds and mixes those that are playing into one stretch of stereo floats. Load
 * only checks a file and keeps it packed; each playing sound then takes its frames from the
 * samples that Decode made or from a stream of its own. Play, Change and Stop note under the lock
 * what is wanted, and the next Mix acts on it. Mix fills a scratch buffer for one sound after the
 * other, adds it with its loudness, drops those that ended and bends the sum.
 */
#include "engine/platform/AudioMixer.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

// --- reading a file

// A decoder walking through a file that lies in memory.
struct AudioSound::Stream {
    // Only a reference: the string must outlive the stream and stay as it is.
    const std::string& file;
    size_t at = 0;
    OggVorbis_File vorbis{};
    bool isOpen = false;

    explicit Stream(const std::string& file) : file(file) {
        // There is no close callback, because the memory belongs to the sound.
        ov_callbacks calls{Read, Seek, nullptr, Tell};
        isOpen = ov_open_callbacks(this, &vorbis, nullptr, 0, calls) == 0;
    }
    ~Stream() {
        if (isOpen) ov_clear(&vorbis);
    }
    // The decoder keeps the address of this object for its callbacks, so a copy would read through
    // the old one.
    Stream(const Stream&) = delete;

    // Fewer than asked for at the end only.
    size_t Decode(int16_t* out, size_t frames, int channels) {
        // Counted in bytes, as ov_read does: 512 stereo frames are 512 * 2 * 2 = 2048.
        size_t wanted = frames * static_cast<size_t>(channels) * sizeof(int16_t), done = 0;
        // One call of ov_read may give far less than it was asked for, so it is repeated until the
        // buffer is full.
        while (done < wanted) {
            int part = 0;
            long count =
                ov_read(&vorbis, reinterpret_cast<char*>(out) + done, static_cast<int>(wanted - done), 0, 2, 1, &part);
            if (count == OV_HOLE) continue;   // a damaged spot is skipped
            // Zero is the end of the file, and other errors end the reading too.
            if (count <= 0) break;
            done += static_cast<size_t>(count);
        }
        return done / sizeof(int16_t) / static_cast<size_t>(channels);
    }
    void Rewind() { ov_pcm_seek(&vorbis, 0); }

    static size_t Read(void* out, size_t size, size_t count, void* self) {
        auto& stream = *static_cast<Stream*>(self);
        // Never goes past the end of the file; at the end it gives 0, which the decoder takes as
        // the end.
        size_t length = std::min(size * count, stream.file.size() - stream.at);
        std::memcpy(out, stream.file.data() + stream.at, length);
        stream.at += length;
        return size ? length / size : 0;
    }
    static int Seek(void* self, ogg_int64_t offset, int from) {
        auto& stream = *static_cast<Stream*>(self);
        ogg_int64_t end = static_cast<ogg_int64_t>(stream.file.size());
        ogg_int64_t at = offset + (from == SEEK_CUR ? static_cast<ogg_int64_t>(stream.at) : from == SEEK_END ? end
                                                                                                             : 0);
        // The end itself is a valid place, which vorbisfile seeks to when it measures the file. A
        // refused seek leaves the position alone.
        if (at < 0 || at > end) return -1;
        stream.at = static_cast<size_t>(at);
        return 0;
    }
    static long Tell(void* self) { return static_cast<long>(static_cast<Stream*>(self)->at); }
};

std::shared_ptr<const AudioSound> AudioSound::Load(std::string file, std::string* error) {
    auto refuse = [error](const char* why) {
        if (error) *error = why;
        return nullptr;
    };
    auto sound = std::make_shared<AudioSound>();
    sound->file = std::move(file);
    // Open only for these checks; every playing sound that needs a stream makes its own.
    Stream stream(sound->file);
    if (!stream.isOpen) return refuse("is no Ogg Vorbis file");
    vorbis_info* about = ov_info(&stream.vorbis, -1);
    ogg_int64_t frames = ov_pcm_total(&stream.vorbis, -1);
    if (about->rate != kRate) return refuse("has another rate than 48000 Hz");
    if (about->channels > 2) return refuse("has more than two channels");
    // Also catches the negative value with which ov_pcm_total reports an error.
    if (frames <= 0) return refuse("holds no sound");
    sound->channels = about->channels;
    sound->frames = static_cast<size_t>(frames);
    return sound;
}

void AudioSound::Decode() const {
    // Several threads may ask at once: one decodes, and the others wait until it is done.
    std::call_once(once, [this] {
        // The new samples are zero, so whatever the stream fails to deliver stays silent.
        samples.resize(frames * static_cast<size_t>(channels));
        Stream stream(file);
        stream.Decode(samples.data(), frames, channels);   // what a damaged file lacks is silence
        // Set last, because Play takes the samples as finished once this is true.
        isDecoded = true;
    });
}

// --- mixing

struct AudioMixer::Playing {
    int number;
    std::shared_ptr<const AudioSound> sound;
    Voice voice;
    // Declared after the sound and so destroyed before it, since it refers to the sound's file.
    // Empty when the samples were already decoded at the start.
    std::unique_ptr<AudioSound::Stream> stream;
    size_t at = 0;                   // in the decoded samples
    float left = 0, right = 0;       // how loud it is at this moment
    bool stopping = false, ended = false;

    // In the middle both sides have the full volume, and pan only lowers the far side: with volume
    // 1 and pan 0.5 the left gets 0.5 and the right 1.
    float WantedLeft() const { return IsSilent() ? 0 : voice.volume * std::min(1.f, 1 - voice.pan); }
    float WantedRight() const { return IsSilent() ? 0 : voice.volume * std::min(1.f, 1 + voice.pan); }
    bool IsSilent() const { return stopping || voice.paused; }

    size_t Take(int16_t* out, size_t frames) {
        if (stream) return stream->Decode(out, frames, sound->channels);
        size_t channels = static_cast<size_t>(sound->channels);
        // Fewer frames than asked for mean that the end was reached, which Fill relies on.
        size_t count = std::min(frames, sound->frames - at);
        std::copy_n(sound->samples.data() + at * channels, count * channels, out);
        at += count;
        return count;
    }
    void Rewind() {
        at = 0;
        if (stream) stream->Rewind();
    }

    // The next frames, from the beginning again when it loops; what is missing at the end is silence.
    void Fill(int16_t* out, size_t frames) {
        size_t channels = static_cast<size_t>(sound->channels);
        size_t done = Take(out, frames);
        // A loop may go round more than once in a stretch: 200 frames of sound fill 512 as 200,
        // 200 and 112.
        while (done < frames && voice.loop) {
            Rewind();
            size_t more = Take(out + done * channels, frames - done);
            // A sound that yields nothing even from its beginning would otherwise keep this loop
            // running forever.
            if (!more) break;
            done += more;
        }
        // A sound that ends exactly with the stretch is not marked yet; the next one gets no
        // frames from it and marks it then.
        if (done == frames) return;
        // The buffer still holds what an earlier sound left there.
        std::fill(out + done * channels, out + frames * channels, int16_t(0));
        ended = true;
    }

    // Loudness moves evenly through the stretch, so that no change clicks.
    void AddTo(float* out, const int16_t* samples, int frames) {
        // From 1 down to 0 over 512 frames each step is -1/512, so a stop or a pause fades out
        // within one stretch.
        float leftStep = (WantedLeft() - left) / static_cast<float>(frames);
        float rightStep = (WantedRight() - right) / static_cast<float>(frames);
        // For mono this is 0, and both sides get the same sample.
        int second = sound->channels - 1;
        for (int i = 0; i < frames; ++i, samples += sound->channels) {
            left += leftStep, right += rightStep;
            *out++ += static_cast<float>(samples[0]) / 32768 * left;
            *out++ += static_cast<float>(samples[second]) / 32768 * right;
        }
        // Set exactly, because the steps add up with rounding errors and Mix compares with 0 to
        // see whether a sound has faded.
        left = WantedLeft(), right = WantedRight();
    }
};

AudioMixer::AudioMixer() = default;
AudioMixer::~AudioMixer() = default;

int AudioMixer::Play(std::shared_ptr<const AudioSound> sound, Voice voice) {
    auto next = std::make_unique<Playing>();
    next->sound = std::move(sound);
    next->voice = voice;
    // One that starts paused begins at 0 instead, and so fades in when it is resumed.
    next->left = next->WantedLeft(), next->right = next->WantedRight();   // an attack is not softened
    // Opened before the lock is taken, so that Mix does not wait for it. The choice holds for the
    // whole play, even if the sound is decoded meanwhile.
    if (!next->sound->isDecoded) next->stream = std::make_unique<AudioSound::Stream>(next->sound->file);
    std::lock_guard guard(lock);
    next->number = ++lastNumber;
    playing.push_back(std::move(next));
    return lastNumber;
}

// The caller must hold the lock, and the pointer is good only as long as it does: Mix may erase
// the entry afterwards.
AudioMixer::Playing* AudioMixer::Find(int number) {
    for (auto& one : playing)
        if (one->number == number) return one.get();
    return nullptr;
}
void AudioMixer::Change(int number, Voice voice) {
    std::lock_guard guard(lock);
    if (Playing* one = Find(number)) one->voice = voice;
}
void AudioMixer::Stop(int number) {
    std::lock_guard guard(lock);
    // The entry stays for now, so that the next Mix can fade it out.
    if (Playing* one = Find(number)) one->stopping = true;
}

// Many at once may be louder than a speaker: the top bends instead of being cut, which would crack.
static float Bend(float sum) {
    constexpr float kStraight = 0.8f, kRest = 1 - kStraight;
    const float over = std::abs(sum) - kStraight;
    // Up to 0.8 the sum is unchanged; above that it nears 1 ever more slowly. A sum of 1 has 0.2
    // over and becomes 0.8 + 0.2 * 0.2 / 0.4 = 0.9. The sign is put back at the end.
    return over <= 0 ? sum : std::copysign(kStraight + kRest * over / (over + kRest), sum);
}

void AudioMixer::Mix(float* leftAndRight, int frames) {
    std::fill_n(leftAndRight, frames * 2, 0.f);
    std::lock_guard guard(lock);
    // Room for two channels is enough, since Load refuses sounds with more.
    scratch.resize(static_cast<size_t>(frames) * 2);
    for (auto& one : playing) {
        bool isFaded = one->left == 0 && one->right == 0;
        if (one->stopping && isFaded) one->ended = true;
        // A paused sound takes no frames once it has faded, so it goes on later from where it was.
        if (one->IsSilent() && isFaded) continue;
        one->Fill(scratch.data(), static_cast<size_t>(frames));
        one->AddTo(leftAndRight, scratch.data(), frames);
        // This stretch has just brought it down to 0, so it can go without a click.
        if (one->stopping) one->ended = true;
    }
    std::erase_if(playing, [](auto& one) { return one->ended; });
    for (int i = 0; i < frames * 2; ++i) leftAndRight[i] = Bend(leftAndRight[i]);
}
