#include "engine/animation/Clip.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(ClipEvent) {
    type.Fields<&ClipEvent::time, &ClipEvent::call, &ClipEvent::with>();
}
DESCRIBE(Clip) {
    type.Base<Asset>();
    type.Fields<&Clip::length, &Clip::loop, &Clip::tracks, &Clip::events>();
    type.AfterReading(&Clip::WhenRead);
}

// At rest at both ends, or, in a loop, as smooth there as anywhere else.
static void SmoothEnds(Curve& curve, bool loops) {
    if (curve.keys.size() < 2) return;
    CurveKey &first = curve.keys.front(), &last = curve.keys.back();
    float slope = 0;
    if (loops && first.value == last.value) {
        Curve seam({curve.keys[curve.keys.size() - 2], last, curve.keys[1]});
        seam.keys[2].time += last.time - first.time;
        slope = seam.SmoothSlopeAt(1);
    }
    if (first.outSlope == kSmoothSlope) first.outSlope = slope;
    if (last.inSlope == kSmoothSlope) last.inSlope = slope;
}

void Clip::WhenRead() {
    float end = 0;
    for (ClipTrack& track : tracks) {
        for (Curve& curve : track.numbers) {
            SmoothEnds(curve, loop);
            if (!curve.keys.empty()) end = std::max(end, curve.keys.back().time);
        }
        if (!track.steps.empty()) end = std::max(end, track.steps.back().time);
    }
    std::stable_sort(events.begin(), events.end(), [](const ClipEvent& a, const ClipEvent& b) { return a.time < b.time; });
    if (!events.empty()) end = std::max(end, events.back().time);
    if (length <= 0) length = end;
}

void Clip::CallEvents(SceneObject* object, float after, float upTo) const {
    if (events.empty() || after == upTo) return;
    Ref<SceneObject> target = object;
    Ref<const Clip> self = this;
    bool back = upTo < after;
    for (size_t i = 0; self && target && i < events.size(); ++i) {
        const ClipEvent& event = events[back ? events.size() - 1 - i : i];
        if (back ? event.time >= after || event.time < upTo : event.time <= after || event.time > upTo) continue;
        if (!target->Call(event.call, Argument::Of(event.with)))
            Log::Error("{} has no operation '{}' for the animation {}", target->Path(), event.call, name);
    }
}

// --- how content writes tracks

namespace {

// Kinds of fields whose values flow from key to key, with how many numbers each has.
int NumbersOf(const Codec* codec) {
    static const std::pair<const Codec*, int> kinds[] = {
        {&CodecOf<float>(), 1},
        {&CodecOf<Vec2>(), 2},
        {&CodecOf<Vec3>(), 3},
        {&CodecOf<Vec4>(), 4},
        {&CodecOf<Color>(), 4},
        {&CodecOf<Rect>(), 4},
    };
    for (auto [kind, count] : kinds)
        if (kind == codec) return count;
    return 0;
}

struct ShortName {
    const char* name;
    Moved moved;
};
constexpr ShortName shortNames[] = {
    {"position", Moved::Position},
    {"angles", Moved::Angles},
    {"scale", Moved::Scale},
    {"active", Moved::Active},
    {"color", Moved::Tint},
    {"alpha", Moved::Alpha},
};

class TrackReading {
 public:
    TrackReading(const Json& json, ClipTrack& track, Reading& reading) : json(json), track(track), reading(reading) {}

    bool Read() {
        track.name = json.name;
        size_t colon = json.name.find(':');
        std::string target = colon == std::string::npos ? json.name : json.name.substr(colon + 1);
        if (colon != std::string::npos) track.path = json.name.substr(0, colon);
        if (!FindTarget(target)) return false;
        const Json& keys = json.IsObject() ? json["keys"] : json;
        if (!keys.IsList()) return Refuse("needs a list of keys: [[0, value], [0.5, value]]");
        for (const Json& key : keys) {
            if (!key.IsList() || key.Size() != 2 || !key[0].IsNumber()) return Refuse("has a key that is not [time, value]");
            ReadKey(key[0].AsFloat(), key[1]);
        }
        auto earlier = [](auto& a, auto& b) { return a.time < b.time; };
        std::stable_sort(track.steps.begin(), track.steps.end(), earlier);
        CurveShape shape = CurveShape::Smooth;
        if (json.Has("shape")) CodecOf<CurveShape>().read(json["shape"], &shape, reading);
        for (Curve& curve : track.numbers) {
            std::stable_sort(curve.keys.begin(), curve.keys.end(), earlier);
            if (shape != CurveShape::Smooth) curve.SetShape(shape);
        }
        return true;
    }

 private:
    bool Refuse(std::string_view why) {
        reading.Report(json.line, fmt::format("the track '{}' {}", json.name, why));
        return false;
    }

    bool FindTarget(const std::string& target) {
        for (const ShortName& known : shortNames)
            if (target == known.name) return track.moved = known.moved, true;
        size_t dot = target.find_last_of('.');
        if (dot == std::string::npos) return Refuse("names no field: it ends in \":Component.field\" or a short name");
        track.component = FindType(target.substr(0, dot));
        if (!track.component || !track.component->fromObject) return Refuse("names a component that does not exist");
        if (target.substr(dot + 1) == "enabled") return track.moved = Moved::Enabled, true;
        void* nobody = nullptr;
        track.field = track.component->FindField(target.substr(dot + 1), nobody);
        return track.field || Refuse("names a field that its component does not have");
    }

    void ReadKey(float time, const Json& value) {
        float numbers[4] = {0, 0, 0, 1};
        switch (track.moved) {
            case Moved::Position: CodecOf<Vec3>().read(value, numbers, reading); return AddNumbers(time, numbers, value.Size() == 2 ? 2 : 3);
            case Moved::Scale:
                numbers[2] = 1;
                CodecOf<Vec3>().read(value, numbers, reading);
                return AddNumbers(time, numbers, 3);
            case Moved::Angles:
                if (value.IsNumber()) numbers[2] = value.AsFloat();
                else CodecOf<Vec3>().read(value, numbers, reading);
                return AddNumbers(time, numbers, 3);
            case Moved::Tint: CodecOf<Color>().read(value, numbers, reading); return AddNumbers(time, numbers, 4);
            case Moved::Alpha: CodecOf<float>().read(value, numbers, reading); return AddNumbers(time, numbers, 1);
            case Moved::Active:
            case Moved::Enabled: return AddStep(time, value, CodecOf<bool>());
            case Moved::Field: break;
        }
        int count = NumbersOf(track.field->codec);
        if (!count) return AddStep(time, value, *track.field->codec);
        track.field->codec->read(value, numbers, reading);
        AddNumbers(time, numbers, count);
    }
    void AddNumbers(float time, const float* numbers, int count) {
        track.numbers.resize(std::max(track.numbers.size(), static_cast<size_t>(count)));
        for (int i = 0; i < count; ++i) track.numbers[static_cast<size_t>(i)].keys.push_back({time, numbers[i]});
    }
    void AddStep(float time, const Json& json, const Codec& codec) {
        std::shared_ptr<void> value(codec.make(), codec.drop);
        codec.read(json, value.get(), reading);
        track.steps.push_back({time, std::move(value)});
    }

    const Json& json;
    ClipTrack& track;
    Reading& reading;
};

void ReadTracks(const Json& json, void* value, Reading& reading) {
    auto& tracks = *static_cast<std::vector<ClipTrack>*>(value);
    tracks.clear();
    if (!json.IsObject()) return reading.Report(json.line, "'tracks' must be an object: the name of each track and its keys");
    for (const Json& member : json) {
        ClipTrack track;
        if (TrackReading(member, track, reading).Read()) tracks.push_back(std::move(track));
    }
}

}   // namespace

Codec ValueCodec<std::vector<ClipTrack>>::Make() {
    Codec codec;
    codec.read = ReadTracks;
    codec.write = [](const void* value, std::string& out, Writing&) {   // clips are never saved: a list of what moves is for people
        out += '[';
        for (const ClipTrack& track : *static_cast<const std::vector<ClipTrack>*>(value)) {
            if (out.back() != '[') out += ',';
            AppendJsonText(out, track.name);
        }
        out += ']';
    };
    return codec;
}
