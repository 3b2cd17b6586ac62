/*
 * Hands out handles that share one TweenRun and sets through them how it goes, what it calls and
 * when it ends. Start and the Sequence constructor give the run to the Tweens of the current world
 * at once, so the chained calls change a run that is already known there. An empty handle ignores
 * them and counts as ended. A sequence is a run without a step that holds other runs as parts.
 */
#include "engine/animation/Tween.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(LoopKind) {
    type.Value("Restart", LoopKind::Restart);
    type.Value("YoYo", LoopKind::YoYo);
}

Tween Tween::Start(Object* owner, float seconds, std::unique_ptr<TweenStep> step) {
    // Without a living owner the handle is empty, and whatever is chained to it does nothing.
    if (!owner || !owner->IsAlive()) return {};
    auto run = std::make_shared<TweenRun>();
    run->step = std::move(step);
    run->owner = owner;
    run->hasOwner = true;
    run->length = std::max(seconds, 0.f);
    World::Current().Part<Tweens>().Add(run);
    return Tween(std::move(run));
}

// --- how

Tween& Tween::Ease(Easing easing) {
    if (run) run->easing = std::move(easing);
    return *this;
}
Tween& Tween::After(float delaySeconds) {
    if (!run) return *this;
    float before = std::exchange(run->delay, std::max(delaySeconds, 0.f));
    // With a delay of 0.2 and a time of 0.5, After(1) makes the time 1.3: still 0.3 seconds
    // played.
    if (run->state != TweenRun::State::Waiting) run->time += run->delay - before;   // it is past its delay, and stays where it is
    return *this;
}
Tween& Tween::Loop(int times, LoopKind kind) {
    if (run) run->loops = times < 0 ? Endless : std::max(times, 1), run->loopKind = kind;
    return *this;
}
Tween& Tween::InRealTime() {
    if (run) run->realTime = true;
    return *this;
}

// --- what else happens

Tween& Tween::OnStart(std::function<void()> call) {
    if (run) run->onStart.Add(std::move(call));
    return *this;
}
Tween& Tween::OnStep(std::function<void(float)> call) {
    if (run) run->onStep.Add(std::move(call));
    return *this;
}
Tween& Tween::Then(std::function<void()> call) {
    if (run) run->onEnd.Add(std::move(call));
    return *this;
}
Tween& Tween::OnStart(Object* owner, std::function<void()> call) {
    if (run) run->onStart.Add(owner, std::move(call));
    return *this;
}
Tween& Tween::OnStep(Object* owner, std::function<void(float)> call) {
    if (run) run->onStep.Add(owner, std::move(call));
    return *this;
}
Tween& Tween::Then(Object* owner, std::function<void()> call) {
    if (run) run->onEnd.Add(owner, std::move(call));
    return *this;
}

// --- what becomes of it

bool Tween::HasEnded() const { return !run || run->HasEnded(); }
bool Tween::IsPlaying() const { return !HasEnded() && !run->paused; }
void Tween::Kill() {
    if (run) run->Drop();
}
void Tween::Complete(Callbacks callbacks) {
    if (!HasEnded() && run->loops != Endless) run->GoTo(run->End(), callbacks);
}
void Tween::Pause() {
    if (run) run->paused = true;
}
void Tween::Resume() {
    if (run) run->paused = false;
}
float Tween::Duration() const { return run ? static_cast<float>(run->End()) : 0; }
float Tween::Elapsed() const { return run ? static_cast<float>(run->time) : 0; }
float Tween::Progress() const { return run ? run->Progress() : 1; }

// --- sequences

Sequence::Sequence() : Tween(std::make_shared<TweenRun>()) { World::Current().Part<Tweens>().Add(run); }

Sequence& Sequence::Insert(float atSeconds, const Tween& tween) {
    if (!tween.run) return *this;
    TweenRun& part = *tween.run;
    // From here on the sequence moves it; Tweens skips parts and takes them off its own list.
    part.isPart = true;
    if (part.loops == Endless) part.loops = 1;   // else nothing could come after it
    // Sorted by when they begin to move, delay included: a part at 0 with a delay of 0.5 comes
    // behind one at 0.3. Equal ones keep the order in which they were put in.
    auto beginsLater = [&](const TweenRun::Part& other) { return other.start + other.run->delay > atSeconds + part.delay; };
    run->parts.insert(std::find_if(run->parts.begin(), run->parts.end(), beginsLater), {atSeconds, tween.run});
    // The duration is read now, so delay and rounds of a part must be set before it is put in.
    run->length = std::max(run->length, atSeconds + tween.Duration());
    return *this;
}
Sequence& Sequence::Append(const Tween& tween) {
    lastStart = run->length;
    return Insert(lastStart, tween);
}
Sequence& Sequence::Join(const Tween& tween) { return Insert(lastStart, tween); }
Sequence& Sequence::Wait(float seconds) {
    // The start of the rest, so a Join after it runs during the rest.
    lastStart = run->length;
    run->length += std::max(seconds, 0.f);
    return *this;
}
Sequence& Sequence::Call(std::function<void()> call) {
    // A run with neither step nor length ends, and so makes its call, as soon as the sequence
    // reaches it.
    Tween moment(std::make_shared<TweenRun>());
    return Append(moment.Then(std::move(call)));
}
