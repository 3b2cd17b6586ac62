#include "engine/animation/ClipPose.h"

#include <algorithm>

#include "engine/animation/Figure.h"
#include "engine/base/Codec.h"
#include "engine/base/Log.h"
#include "engine/scene/Animated.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tintable.h"

void ClipPose::Lay(Clip* newClip, SceneObject* object, float newFadeSeconds) {
    clip = newClip;
    fadeSeconds = newFadeSeconds;
    fadePassed = 0;
    ++timesLaid;
    targets.clear();
    if (!newClip) return;
    targets.resize(newClip->tracks.size());
    for (size_t i = 0; i < targets.size(); ++i) {
        ClipTrack& track = newClip->tracks[i];
        if (!Find(track, *object, targets[i])) {
            targets[i].object = nullptr;
            if (std::exchange(track.wasMissed, true)) continue;
            Log::Warning("{} has nothing that the track '{}' of the animation {} could move", object->Path(), track.name, newClip->name);
        } else if (fadeSeconds > 0 && !track.numbers.empty()) {
            Read(track, targets[i], targets[i].from);
        }
    }
}

bool ClipPose::Find(const ClipTrack& track, SceneObject& root, Target& target) const {
    SceneObject* object = track.path.empty() ? &root : root.Child(track.path);
    if (!object && track.path.find('/') == std::string::npos) object = FindPart(root, track.path);
    target.object = object;
    if (!object) return false;
    if (track.moved == Moved::Tint || track.moved == Moved::Alpha) {
        target.tintable = object->Get<Tintable>();
        target.component = dynamic_cast<Component*>(target.tintable);
        return target.component != nullptr;
    }
    if (!track.component) return true;
    for (Component* component : object->Components()) {
        void* self = track.component->fromObject(component);
        if (!self) continue;
        target.component = component;
        target.listener = dynamic_cast<Animated*>(component);
        if (track.field) {
            track.component->FindField(track.field->name, self);   // moves self to the base that has it
            target.field = static_cast<char*>(self) + track.field->offset;
        }
        return true;
    }
    return false;
}

void ClipPose::Show(float time) {
    if (!clip || clip->tracks.size() != targets.size()) return;
    float share = fadePassed < fadeSeconds ? fadePassed / fadeSeconds : 1;
    int laid = timesLaid;   // what wakes up by this may ask for another clip
    for (size_t i = 0; i < targets.size() && timesLaid == laid; ++i) {
        const ClipTrack& track = clip->tracks[i];
        Target& target = targets[i];
        if (!target.object || target.component.IsLost()) continue;
        if (!track.steps.empty()) {
            ShowStep(track, target, time);
            continue;
        }
        float numbers[4] = {};
        for (size_t n = 0; n < track.numbers.size(); ++n) {
            numbers[n] = track.numbers[n].At(time);
            if (share == 1) continue;
            float from = target.from[n];
            if (track.moved == Moved::Scale && from * numbers[n] < 0) from = -from;   // mirrored at once: on its way through 0 it would turn thin
            float way = numbers[n] - from;
            if (track.moved == Moved::Angles) way = std::remainder(way, 360.f);
            numbers[n] = from + way * share;
        }
        Write(track, target, numbers);
    }
}

void ClipPose::ShowStep(const ClipTrack& track, Target& target, float time) {
    auto next = std::upper_bound(track.steps.begin(), track.steps.end(), time + 1e-5f, [](float t, auto& step) { return t < step.time; });
    auto now = std::max<size_t>(static_cast<size_t>(next - track.steps.begin()), 1);
    if (now == target.step) return;   // what others set in the meantime stays
    target.step = now;
    const void* value = track.steps[now - 1].value.get();
    if (track.moved == Moved::Active) return target.object->SetActive(*static_cast<const bool*>(value));
    if (track.moved == Moved::Enabled) return target.component->SetEnabled(*static_cast<const bool*>(value));
    track.field->codec->copy(value, target.field);
    if (target.listener) target.listener->WhenAnimated();
}

static void Put(Vec3 place, float* numbers) { numbers[0] = place.x, numbers[1] = place.y, numbers[2] = place.z; }

void ClipPose::Read(const ClipTrack& track, const Target& target, float* numbers) {
    switch (track.moved) {
        case Moved::Position: return Put(target.object->LocalPosition(), numbers);
        case Moved::Angles: return Put(target.object->LocalAngles(), numbers);
        case Moved::Scale: return Put(target.object->LocalScale(), numbers);
        case Moved::Alpha: numbers[0] = target.tintable->Tint().a; return;
        case Moved::Tint: {
            Color tint = target.tintable->Tint();
            Put({tint.r, tint.g, tint.b}, numbers);
            numbers[3] = tint.a;
            return;
        }
        default: std::copy_n(static_cast<const float*>(target.field), track.numbers.size(), numbers);
    }
}

void ClipPose::Write(const ClipTrack& track, const Target& target, const float* numbers) {
    Vec3 place{numbers[0], numbers[1], numbers[2]};
    switch (track.moved) {
        case Moved::Position:
            if (track.numbers.size() == 2) place.z = target.object->LocalPosition().z;
            return target.object->SetLocalPosition(place);
        case Moved::Angles: return target.object->SetLocalAngles(place);
        case Moved::Scale: return target.object->SetLocalScale(place);
        case Moved::Alpha: return target.tintable->SetTint(target.tintable->Tint().WithAlpha(numbers[0]));
        case Moved::Tint: return target.tintable->SetTint({numbers[0], numbers[1], numbers[2], numbers[3]});
        default: break;
    }
    std::copy_n(numbers, track.numbers.size(), static_cast<float*>(target.field));
    if (target.listener) target.listener->WhenAnimated();
}
