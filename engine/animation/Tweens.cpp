/*
 * Keeps the time of the runs and moves them in one pass of the world. MoveAll gives a run its new
 * time through GoTo, which waits out the delay, begins the run, finds round and place with At, and
 * shows the step or passes the time on to the parts. Calls may end or start tweens in the midst of
 * this, so the state is looked at again after them and nothing leaves the list during the walk.
 * The way back of a yo-yo goes through ShowBack, which changes no state and raises no calls.
 */
#include "engine/animation/Tweens.h"

#include <limits>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/scene/World.h"

// A hair's breadth of rounding does not cost a frame; routines that wait for the same time agree.
constexpr double kHair = 1e-6;

double TweenRun::End() const {
    return loops < 0 ? std::numeric_limits<double>::infinity() : delay + static_cast<double>(length) * loops;
}

float TweenRun::Progress() const {
    if (state == State::Finished) return 1;
    double played = std::max(time - delay, 0.0);
    if (loops < 0) return length > 0 ? static_cast<float>(std::fmod(played, length) / length) : 0;
    double whole = static_cast<double>(length) * loops;
    return whole > 0 ? static_cast<float>(std::min(played / whole, 1.0)) : 0;
}

TweenRun::Moment TweenRun::At(double newTime) const {
    double played = std::max(newTime - delay, 0.0);
    // The end belongs to the last round at full length, not to the start of one more: three rounds
    // of 0.5 end as round 2 at 0.5. This also keeps the direction of a yo-yo right.
    if (newTime >= End() - kHair) return {std::max(loops, 1) - 1, length, true};
    // With delay 0.2 and length 0.5, time 0.95 has played 0.75: round 1, 0.25 within it.
    int now = length > 0 ? static_cast<int>(played / length) : round;
    return {now, length > 0 ? std::clamp(played - static_cast<double>(now) * length, 0.0, static_cast<double>(length)) : 0, false};
}

void TweenRun::GoTo(double newTime, Callbacks callbacks) {
    if (state >= State::Finished) return;
    if (hasOwner && !owner) return Drop();
    // Set before the delay is checked, else a waiting run would never get through it.
    time = std::min(newTime, End());
    if (newTime < delay - kHair) return;
    try {
        if (state == State::Waiting) Begin(callbacks);
        if (state != State::Moving) return;
        Moment moment = At(newTime);
        if (step) Show(moment);
        else GoThroughParts(moment, callbacks);
        if (state != State::Moving) return;   // somebody ended it meanwhile
        // Finished before the calls below, so they already see an ended tween with progress 1.
        if (moment.isLast) state = State::Finished;
    } catch (...) {
        LogError(std::current_exception(), "a tween");
        return Drop();
    }
    if (callbacks == Callbacks::Skipped) return;
    onStep.Raise(Progress());
    if (state == State::Finished) onEnd.Raise();
}

void TweenRun::Begin(Callbacks callbacks) {
    // Moving before onStart is raised, so that a Kill in that call is noticed afterwards.
    state = State::Moving;
    const bool isFirst = !std::exchange(hasBegun, true);
    if (callbacks == Callbacks::Called) onStart.Raise();
    // Later rounds in a sequence begin again but keep the start read the first time. It is read
    // after onStart, so that call may still place the object.
    if (isFirst && step && state == State::Moving) step->Begin();
}

void TweenRun::Show(Moment moment) {
    float part = length > 0 ? static_cast<float>(moment.within / length) : 1;
    // Turned round before the easing, so the way back retraces the same curve.
    if (loopKind == LoopKind::YoYo && moment.round % 2) part = 1 - part;
    step->Show(easing.At(part));
}

void TweenRun::GoThroughParts(Moment moment, Callbacks callbacks) {
    auto playTo = [&](double within) {
        for (size_t i = 0; i < parts.size() && state == State::Moving; ++i)
            if (within >= parts[i].start - kHair) parts[i].run->GoTo(within - parts[i].start, callbacks);
    };
    bool thereAndBack = loopKind == LoopKind::YoYo;
    for (; round < moment.round && state == State::Moving; ++round) {   // a slow frame may cover several rounds
        if (thereAndBack && round % 2) {
            ShowPartsBack(0);
            StartOver();
            continue;
        }
        playTo(length);
        // A yo-yo leaves its parts finished here, as the way back only shows them; they start over
        // once they are back at 0.
        if (!thereAndBack) StartOver();
    }
    if (thereAndBack && moment.round % 2) ShowPartsBack(length - moment.within);
    else playTo(moment.within);
}

void TweenRun::ShowPartsBack(double within) {
    // Last to first, so that the earlier of two parts moving one thing has the last word. With
    // parts at 0 to 1 and 1 to 2, place 0.5 puts the second at its start and then the first at its
    // middle.
    for (size_t i = parts.size(); i-- > 0;) {
        auto& [start, run] = parts[i];
        if (within <= start + run->End()) run->ShowBack(std::max(within - start, 0.0));
    }
}

void TweenRun::ShowBack(double newTime) {
    // A part that never began has read no start to go back to.
    if (!hasBegun || state == State::Dropped || (hasOwner && !owner)) return;
    Moment moment = At(newTime);
    if (step) return Show(moment);
    bool back = loopKind == LoopKind::YoYo && moment.round % 2;
    ShowPartsBack(back ? length - moment.within : moment.within);
}

void TweenRun::StartOver() {
    for (Part& part : parts) {
        if (part.run->state != State::Dropped) part.run->state = State::Waiting;
        part.run->round = 0;
        part.run->StartOver();
    }
}

void TweenRun::Drop() {
    // A finished run stays finished; only one still under way counts as dropped.
    if (state < State::Finished) state = State::Dropped;
    for (Part& part : parts) part.run->Drop();
}

void TweenRun::Release() {
    for (Part& part : parts) part.run->Release();
    // Handles may keep the run alive long after its end, so what the step and the calls hold is
    // let go here, also a handle to this very run.
    step.reset();
    onStart.Clear();
    onStep.Clear();
    onEnd.Clear();
}

Tweens::Tweens(World& world) : world(world) {
    world.OnPass(Pass::Tweens, [this] { MoveAll(); });
}

Tweens::~Tweens() {
    for (auto& run : runs) {
        run->Drop();
        run->Release();
    }
}

void Tweens::Add(std::shared_ptr<TweenRun> run) {
    run->startFrame = world.clock.frame;
    // Not during MoveAll, whose index would then point at another run.
    if (runs.size() == runs.capacity() && !isMoving) MakeRoom();
    runs.push_back(std::move(run));
}

// A chain of bombs pushes each fruit many times within one frame, and only the last push is ever seen.
void Tweens::MakeRoom() {
    std::erase_if(runs, [](const std::shared_ptr<TweenRun>& run) { return run->WasInVain(); });
    runs.reserve(std::max<size_t>(2 * runs.size(), 64));
}

void Tweens::MoveAll() {
    isMoving = true;
    const Clock& clock = world.clock;
    size_t known = runs.size();
    for (size_t i = 0; i < runs.size(); ++i) {   // calls may start more: those show their first moment at once
        // Refers to the run and not to its slot, since a call may add tweens and make the list
        // move in memory.
        TweenRun& run = *runs[i];
        if (run.isPart || run.paused) continue;
        if (i >= known && run.End() <= kHair) continue;   // but one without length waits, else it could start itself for ever
        // Nothing has passed for a run added in this frame, so it first shows its very start.
        double passed = run.startFrame == clock.frame ? 0 : run.realTime ? clock.unscaledFrameSeconds
                                                                         : clock.frameSeconds;
        run.GoTo(run.time + passed, Callbacks::Called);
    }
    std::erase_if(runs, [](const std::shared_ptr<TweenRun>& run) {
        if (!run->isPart && run->HasEnded()) run->Release();
        return run->isPart || run->HasEnded();
    });
    isMoving = false;
}
