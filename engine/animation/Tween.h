#pragma once

// A movement written as one sentence. It starts by itself, and the world sees it through:
//
//   Tween::Move(object, {0, 1, 0}, 0.5f).Ease(Easing::OutBack).After(0.2f).Then(this, [this] { Land(); });
//
//   Tween flight = Sequence()
//       .Append(Tween::Scale(coin, 1.2f, 0.1f))
//       .Append(Tween::MoveX(coin, x, 0.8f).Ease(curveX))
//       .Join(Tween::MoveY(coin, y, 0.8f).Ease(curveY));
//   co_await flight;
//
// Where it starts is read when it begins to move, where it ends is said here. It goes on when the object is hidden and
// ends quietly when the object is gone. Two that move one thing both do so: the later one has the last word.

#include <functional>
#include <memory>
#include <type_traits>

#include "engine/animation/Easing.h"
#include "engine/animation/Path.h"
#include "engine/animation/TweenStep.h"
#include "engine/base/Math.h"
#include "engine/base/Routine.h"

class Object;
class SceneObject;
class Tintable;
struct TweenRun;

enum class LoopKind { Restart, YoYo };         // from the start again, or there and back
enum class Callbacks { Called, Skipped };
enum class Shaken { Position, Angles, Scale };  // all of them as the parent sees them

// A handle: copies mean the same movement, and it can be asked and told anything after the end, too.
class Tween {
 public:
    static constexpr int Endless = -1;

    Tween() = default;   // none; like that of an object that is not there

    // --- what moves
    static Tween Move(SceneObject* object, Vec3 to, float seconds);   // in the world
    static Tween MoveX(SceneObject* object, float to, float seconds);
    static Tween MoveY(SceneObject* object, float to, float seconds);
    static Tween MoveLocal(SceneObject* object, Vec3 to, float seconds);
    static Tween Scale(SceneObject* object, Vec3 to, float seconds);
    static Tween Scale(SceneObject* object, float to, float seconds);
    static Tween Rotate(SceneObject* object, Vec3 toDegrees, float seconds);   // as its parent sees it, the shortest way
    static Tween Turn(SceneObject* object, Vec3 byDegrees, float seconds);     // also more than once around
    static Tween Tint(Tintable* target, Color to, float seconds);
    static Tween Fade(Tintable* target, float toAlpha, float seconds);
    // Along a path in the world or below its parent. `lookAhead` is the part of the way that it looks ahead, turning
    // its own x axis there; with 0 it keeps its rotation.
    static Tween Follow(SceneObject* object, Path path, float seconds, float lookAhead = 0);
    static Tween FollowLocal(SceneObject* object, Path path, float seconds, float lookAhead = 0);
    // Swings by so much, and back, and less each time. Elasticity is how far it swings to the other side.
    static Tween Punch(SceneObject* object, Shaken what, Vec3 by, float seconds, int vibrations = 10, float elasticity = 1);
    // Trembles and comes to rest. Randomness in degrees: with 0 each jolt answers the one before, 90 is a good shake.
    static Tween Shake(SceneObject* object, Shaken what, Vec3 strength, float seconds, int vibrations = 10, float randomness = 90);
    // Any value: `from` is a value or asks for one when the movement begins.
    template <class From, class T>
    static Tween Value(Object* owner, From from, T to, float seconds, std::type_identity_t<std::function<void(T)>> set) {
        std::function<T()> get;
        if constexpr (std::is_invocable_v<From>) get = std::move(from);
        else get = [from]() -> T { return from; };
        return Start(owner, seconds, std::make_unique<ValueStep<T>>(std::move(get), std::move(to), std::move(set)));
    }
    static Tween Start(Object* owner, float seconds, std::unique_ptr<TweenStep> step);

    // --- how
    Tween& Ease(Easing easing);
    Tween& After(float delaySeconds);
    Tween& Loop(int times, LoopKind kind = LoopKind::Restart);
    Tween& InRealTime();   // also while the game's time stands still

    // --- what else happens; with an owner only as long as that one is there
    Tween& OnStart(std::function<void()> call);             // when the delay is over
    Tween& OnStep(std::function<void(float progress)> call);
    Tween& Then(std::function<void()> call);                // when it has come to its end
    Tween& OnStart(Object* owner, std::function<void()> call);
    Tween& OnStep(Object* owner, std::function<void(float progress)> call);
    Tween& Then(Object* owner, std::function<void()> call);

    // --- what becomes of it
    bool IsPlaying() const;      // also while it waits in its delay; not while it is paused
    bool HasEnded() const;       // finished, killed, or its object is gone
    void Kill();                 // leaves everything where it is
    void Complete(Callbacks callbacks = Callbacks::Called);   // jumps to its end; an endless one has none and goes on
    void Pause();
    void Resume();

    float Duration() const;      // seconds, with its delay and all its rounds; infinite when it is endless
    float Elapsed() const;       // seconds of these that are over
    float Progress() const;      // 0 to 1 without the delay, over all rounds; of an endless one, in this round

    // In a routine: until it has ended.
    auto operator co_await() const;

 protected:
    explicit Tween(std::shared_ptr<TweenRun> run) : run(std::move(run)) {}
    friend class Sequence;
    std::shared_ptr<TweenRun> run;
};

// Movements one after another and side by side. It is built in one go; keep it as a Tween.
class Sequence : public Tween {
 public:
    Sequence();
    Sequence& Append(const Tween& tween);                 // after all that is there
    Sequence& Join(const Tween& tween);                   // together with what was appended last
    Sequence& Insert(float atSeconds, const Tween& tween);
    Sequence& Wait(float seconds);                        // appends a rest
    Sequence& Call(std::function<void()> call);           // appends a call
    Sequence& Ease(Easing) = delete;                      // its parts have theirs

 private:
    float lastStart = 0;
};

class TweenEnd : public Condition {
 public:
    explicit TweenEnd(Tween tween) : tween(std::move(tween)) {}
    bool await_ready() const { return tween.HasEnded(); }
    bool IsMet(const Clock&) override { return tween.HasEnded(); }

 private:
    Tween tween;
};
inline auto Tween::operator co_await() const { return TweenEnd(*this); }
