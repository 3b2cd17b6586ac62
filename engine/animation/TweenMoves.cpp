/*
 * Builds the steps by which tweens move, turn, scale and tint objects. Plain values go through
 * Value, with one function that reads the start and one that sets what is shown; rotations, paths
 * and shakes have step classes of their own and go to Start. Where a start is needed, Begin reads
 * it once, and Show works from it and the progress instead of adding to the frame before, so a
 * tween can be shown backwards as well.
 */
#include "engine/animation/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tintable.h"
#include "engine/scene/World.h"

// The movements of scene objects. While one of these steps runs its object is there: the tween looks first.

Tween Tween::Move(SceneObject* object, Vec3 to, float seconds) {
    return Value(
        object, [object] { return object->Position(); }, to, seconds, [object](Vec3 place) { object->SetPosition(place); });
}
Tween Tween::MoveX(SceneObject* object, float to, float seconds) {
    return Value(
        object, [object] { return object->Position().x; }, to, seconds, [object](float x) {
        // Read anew at each step, so that a MoveY running beside it keeps its own part of the
        // place.
        Vec3 place = object->Position();
        object->SetPosition({x, place.y, place.z}); });
}
Tween Tween::MoveY(SceneObject* object, float to, float seconds) {
    return Value(
        object, [object] { return object->Position().y; }, to, seconds, [object](float y) {
        Vec3 place = object->Position();
        object->SetPosition({place.x, y, place.z}); });
}
Tween Tween::MoveLocal(SceneObject* object, Vec3 to, float seconds) {
    return Value(
        object, [object] { return object->LocalPosition(); }, to, seconds,
        [object](Vec3 place) { object->SetLocalPosition(place); });
}
Tween Tween::Scale(SceneObject* object, Vec3 to, float seconds) {
    return Value(
        object, [object] { return object->LocalScale(); }, to, seconds, [object](Vec3 scale) { object->SetLocalScale(scale); });
}
Tween Tween::Scale(SceneObject* object, float to, float seconds) { return Scale(object, Vec3{to, to, to}, seconds); }

Tween Tween::Tint(Tintable* target, Color to, float seconds) {
    // Start wants an Object as owner, so the one behind the Tintable is looked up at run time. A
    // null target stays null here, and the tween comes back empty.
    return Value(
        dynamic_cast<Object*>(target), [target] { return target->Tint(); }, to, seconds,
        [target](Color tint) { target->SetTint(tint); });
}
Tween Tween::Fade(Tintable* target, float toAlpha, float seconds) {
    // The colour is read anew at each step, so changes made to it meanwhile are kept and only the
    // alpha is driven.
    return Value(
        dynamic_cast<Object*>(target), [target] { return target->Tint().a; }, toAlpha, seconds,
        [target](float alpha) { target->SetTint(target->Tint().WithAlpha(alpha)); });
}

namespace {

// Turns about a single axis, found once in Begin, instead of blending three angles.
class RotateStep : public TweenStep {
 public:
    RotateStep(SceneObject* object, Vec3 toDegrees) : object(object), to(Quat::FromEuler(toDegrees)) {}
    void Begin() override {
        from = object->LocalRotation();
        Quat way = to * from.Inverse();
        // A quaternion and its negative are the same rotation, but a negative w stands for the way
        // round that is longer than 180 degrees. 270 degrees about z has w = cos(135°), about
        // -0.71; with all signs turned it is 90 degrees the other way.
        if (way.w < 0) way = {-way.x, -way.y, -way.z, -way.w};
        axis = Vec3{way.x, way.y, way.z}.Normalized();
        degrees = AngleBetween(from, to);
    }
    void Show(float progress) override {
        // At 1 the target itself is set, so no rounding stays behind; beyond 1 it swings past on
        // the same axis. The turn stands to the left of from because way was built so that way *
        // from is to.
        object->SetLocalRotation(progress == 1 ? to : Quat::AroundAxis(degrees * progress, axis) * from);
    }

 private:
    SceneObject* object;
    Quat from, to;
    Vec3 axis;
    float degrees = 0;
};

class TurnStep : public TweenStep {
 public:
    TurnStep(SceneObject* object, Vec3 byDegrees) : object(object), by(byDegrees) {}
    void Begin() override { from = object->LocalRotation(); }
    // The angles are scaled before they become a rotation, as a rotation cannot tell 720 degrees
    // from none: at half of 720 this gives 360, one whole turn on the way.
    void Show(float progress) override { object->SetLocalRotation((from * Quat::FromEuler(by * progress)).Normalized()); }

 private:
    SceneObject* object;
    Vec3 by;
    Quat from;
};

class FollowStep : public TweenStep {
 public:
    FollowStep(SceneObject* object, Path path, float lookAhead, Keep space)
        : object(object), path(std::move(path)), lookAhead(lookAhead), inWorld(space == Keep::WorldPlace) {}
    // The path alone says where the object is, so one that stood elsewhere jumps to it with the
    // first Show.
    void Begin() override {}
    void Show(float progress) override {
        Vec3 place = path.At(progress);
        inWorld ? object->SetPosition(place) : object->SetLocalPosition(place);
        if (lookAhead <= 0) return;
        Vec2 way = path.At(std::min(progress + lookAhead, 1.f)) - place;
        // With no way left, atan2(0, 0) would give 0 and snap the object round; instead the
        // rotation of the step before stays.
        if (way == Vec2{}) return;   // at the end it looks where it came from
        // Only x and y count: a way of {0, 1} gives 90 degrees about z, and the angles about x and
        // y become 0.
        Vec3 angles{0, 0, ToDegrees(std::atan2(way.y, way.x))};
        inWorld ? object->SetAngles(angles) : object->SetLocalAngles(angles);
    }

 private:
    SceneObject* object;
    Path path;
    float lookAhead;
    bool inWorld;
};

// Moves, turns or scales by something that is nothing again at the end.
class ShakenStep : public TweenStep {
 public:
    ShakenStep(SceneObject* object, Shaken what) : object(object), what(what) {}
    void Begin() override {
        switch (what) {
            case Shaken::Position: from = object->LocalPosition(); break;
            case Shaken::Angles: rotation = object->LocalRotation(); break;
            case Shaken::Scale: from = object->LocalScale(); break;
        }
    }
    void Show(float progress) override {
        // Exactly nothing at the end, so the object is back where Begin found it. By is thus
        // called only below 1, and the indexing in ShakeStep depends on that.
        Vec3 by = progress >= 1 ? Vec3{} : By(progress);
        switch (what) {
            case Shaken::Position: return object->SetLocalPosition(from + by);
            case Shaken::Angles: return object->SetLocalRotation(progress >= 1 ? rotation : rotation * Quat::FromEuler(by));
            case Shaken::Scale: return object->SetLocalScale(from + by);
        }
    }

 protected:
    virtual Vec3 By(float progress) = 0;

 private:
    SceneObject* object;
    Shaken what;
    Vec3 from;
    Quat rotation;
};

// Each vibration is two half sine waves, the second to the other side. The sine is 0 where two of
// them meet, so the strength can drop there without a jump.
class PunchStep : public ShakenStep {
 public:
    PunchStep(SceneObject* object, Shaken what, Vec3 by, int vibrations, float elasticity)
        : ShakenStep(object, what), by(by), swings(2 * std::max(vibrations, 1)), elasticity(elasticity) {}

 private:
    Vec3 By(float progress) override {
        float place = progress * static_cast<float>(swings), swing = std::floor(place);
        // With 10 vibrations there are 20 swings. Progress 0.025 is the middle of swing 0 and
        // gives all of by; 0.075 is the middle of swing 1 and gives 0.95 of it, the other way and
        // times the elasticity.
        float strength = 1 - swing / static_cast<float>(swings);
        if (std::fmod(swing, 2.f) == 1) strength *= -elasticity;
        return by * (strength * std::sin((place - swing) * kPi));
    }
    Vec3 by;
    int swings;
    float elasticity;
};

// Draws all its jolts when it begins and then glides from one to the next, so further rounds of a
// loop repeat the same shaking.
class ShakeStep : public ShakenStep {
 public:
    ShakeStep(SceneObject* object, Shaken what, Vec3 strength, int vibrations, float randomness)
        : ShakenStep(object, what), strength(strength), randomness(randomness / 180), jolts(static_cast<size_t>(std::max(vibrations, 1)) + 2) {}
    void Begin() override {
        ShakenStep::Begin();
        Random& random = World::Current().random;
        float side = 1;
        for (size_t i = 1; i + 1 < jolts.size(); ++i, side = -side) {
            // Randomness 0 leaves the factor at 1, so the jolts just change sides; 90 degrees were
            // stored as 0.5, which makes it 1 - random.Value().
            auto axis = [&](float most) { return most * side * (1 - 2 * randomness * random.Value()); };
            // For 10 vibrations it falls from 1 at the first jolt to 0.1 at the tenth.
            float left = 1 - static_cast<float>(i - 1) / static_cast<float>(jolts.size() - 2);
            jolts[i] = Vec3{axis(strength.x), axis(strength.y), axis(strength.z)} * left;
        }
    }

 private:
    Vec3 By(float progress) override {
        // 12 entries make 11 stretches: progress 0.5 is place 5.5, halfway between jolts 5 and 6.
        // An easing may swing below 0, which must not become an index.
        float place = std::max(progress, 0.f) * static_cast<float>(jolts.size() - 1);
        auto jolt = static_cast<size_t>(place);
        return Lerp(jolts[jolt], jolts[jolt + 1], place - static_cast<float>(jolt));
    }
    Vec3 strength;
    float randomness;
    std::vector<Vec3> jolts;   // the first and the last are none
};

}   // namespace

// The step is built before Start has looked at the object, so step constructors may store the
// pointer but not use it.
Tween Tween::Rotate(SceneObject* object, Vec3 toDegrees, float seconds) {
    return Start(object, seconds, std::make_unique<RotateStep>(object, toDegrees));
}
Tween Tween::Turn(SceneObject* object, Vec3 byDegrees, float seconds) {
    return Start(object, seconds, std::make_unique<TurnStep>(object, byDegrees));
}
Tween Tween::Follow(SceneObject* object, Path path, float seconds, float lookAhead) {
    return Start(object, seconds, std::make_unique<FollowStep>(object, std::move(path), lookAhead, Keep::WorldPlace));
}
Tween Tween::FollowLocal(SceneObject* object, Path path, float seconds, float lookAhead) {
    return Start(object, seconds, std::make_unique<FollowStep>(object, std::move(path), lookAhead, Keep::LocalPlace));
}
Tween Tween::Punch(SceneObject* object, Shaken what, Vec3 by, float seconds, int vibrations, float elasticity) {
    // The swings bring their own shape, and another easing would crowd them together in time. An
    // Ease chained by the caller still replaces this one.
    return Start(object, seconds, std::make_unique<PunchStep>(object, what, by, vibrations, elasticity)).Ease(Easing::Linear);
}
Tween Tween::Shake(SceneObject* object, Shaken what, Vec3 strength, float seconds, int vibrations, float randomness) {
    return Start(object, seconds, std::make_unique<ShakeStep>(object, what, strength, vibrations, randomness)).Ease(Easing::Linear);
}
