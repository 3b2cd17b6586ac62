#include "engine/base/Routine.h"

#include <algorithm>

#include "engine/base/Errors.h"

struct RoutineRun : std::enable_shared_from_this<RoutineRun> {
    Routine body;
    Routines* owner = nullptr;
    std::string place;
    enum class State { Waiting, Running, Ended } state = State::Running;
    bool stopAsked = false;

    // The wait it stands in. An entry of a list counts only while its ticket is the run's own.
    std::coroutine_handle<> next;
    Condition* condition = nullptr;
    uint64_t ticket = 0;
    int64_t sinceFrame = 0;

    std::vector<std::shared_ptr<RoutineRun>> waiters;
};

Routines::~Routines() {
    auto stopAll = [this](auto& list, auto&& entryOf) {
        auto taken = std::move(list);
        list.clear();
        for (auto& item : taken)
            if (entryOf(item).run->ticket == entryOf(item).ticket) Stop(entryOf(item).run);
    };
    auto same = [](Entry& entry) -> Entry& { return entry; };
    auto ofTimer = [](Timer& timer) -> Entry& { return timer.entry; };
    stopAll(everyFrame, same);
    stopAll(endOfFrame, same);
    stopAll(gameTimers, ofTimer);
    stopAll(realTimers, ofTimer);
    stopAll(ready, same);
}

RoutineHandle Routines::Start(Routine routine, std::string place) {
    RoutineHandle added = Add(std::move(routine), std::move(place));
    Begin(added);
    return added;
}

RoutineHandle Routines::Add(Routine routine, std::string place) {
    if (routine.IsDone()) return {};
    auto run = std::make_shared<RoutineRun>();
    run->body = std::move(routine);
    run->owner = this;
    run->place = std::move(place);
    run->body.handle.promise().run = run.get();
    run->next = run->body.handle;
    ++count;
    return RoutineHandle(run);
}

void Routines::Begin(const RoutineHandle& added) {
    if (added.run) Resume(added.run);
}

void Routines::Resume(const std::shared_ptr<RoutineRun>& run) {
    run->state = RoutineRun::State::Running;
    run->condition = nullptr;
    std::exchange(run->next, nullptr).resume();
    if (run->body.IsDone())
        End(run, run->body.handle.promise().error);
    else if (run->stopAsked)
        End(run, nullptr);
}

void Routines::End(const std::shared_ptr<RoutineRun>& run, std::exception_ptr error) {
    if (run->state == RoutineRun::State::Ended) return;
    run->state = RoutineRun::State::Ended;
    run->ticket = 0;
    --count;
    if (error) LogError(error, run->place);
    for (auto& waiter : run->waiters)
        if (waiter->state == RoutineRun::State::Waiting) ready.push_back({waiter, waiter->ticket});
    run->waiters.clear();
    Routine body = std::move(run->body);   // what it held is released here, and may ask about this very run
}

void Routines::Stop(const std::shared_ptr<RoutineRun>& run) {
    if (run->state == RoutineRun::State::Running)
        run->stopAsked = true;   // the running step goes on to its next wait
    else
        End(run, nullptr);
}

Routines::Entry Routines::Wait(Routine::Handle waiting, Condition* condition) {
    RoutineRun& run = *waiting.promise().run;
    run.state = RoutineRun::State::Waiting;
    run.next = waiting;
    run.condition = condition;
    run.ticket = ++lastTicket;
    run.sinceFrame = clock.frame;
    return {run.shared_from_this(), run.ticket};
}

void Routines::WaitUntil(std::vector<Timer>& timers, double due, Routine::Handle waiting) {
    timers.push_back({due, Wait(waiting)});
    std::push_heap(timers.begin(), timers.end());
}

void Routines::TakeDue(std::vector<Timer>& timers, double now) {
    while (!timers.empty() && timers.front().due <= now) {
        std::pop_heap(timers.begin(), timers.end());
        everyFrame.push_back(std::move(timers.back().entry));
        timers.pop_back();
    }
}

void Routines::RunDue() {
    // A time is over in the first frame that begins at or after it; a hair's breadth of rounding does not cost a frame.
    TakeDue(gameTimers, clock.gameTime + 1e-6);
    TakeDue(realTimers, clock.realTime + 1e-6);
    Pass(everyFrame);
}

void Routines::RunEndOfFrame() { Pass(endOfFrame); }

void Routines::Pass(std::vector<Entry>& due) {
    std::vector<Entry> now = std::move(batch);
    now.clear();
    now.swap(due);
    auto isEarlier = [](const Entry& a, const Entry& b) { return a.ticket < b.ticket; };
    if (!std::is_sorted(now.begin(), now.end(), isEarlier)) std::sort(now.begin(), now.end(), isEarlier);   // timers came in
    auto isValid = [](const Entry& e) { return e.run->state == RoutineRun::State::Waiting && e.run->ticket == e.ticket; };
    auto resumeReady = [&] {   // who waited for a routine that has just ended goes on in the same frame
        for (size_t i = 0; i < ready.size(); ++i) {
            Entry entry = ready[i];
            if (isValid(entry)) Resume(entry.run);
        }
        ready.clear();
    };
    resumeReady();
    for (Entry& entry : now) {
        if (!isValid(entry)) continue;
        RoutineRun& run = *entry.run;
        if (&due == &everyFrame && run.sinceFrame >= clock.frame) {
            due.push_back(std::move(entry));
            continue;
        }
        if (run.condition) {
            try {
                if (!run.condition->IsMet(clock)) {
                    if (isValid(entry)) due.push_back(std::move(entry));
                    continue;
                }
            } catch (...) {
                End(entry.run, std::current_exception());
                continue;
            }
            if (!isValid(entry)) continue;
        }
        Resume(entry.run);
        resumeReady();
    }
    now.clear();
    batch = std::move(now);
}

bool RoutineHandle::IsRunning() const { return run && run->state != RoutineRun::State::Ended && !run->stopAsked; }
void RoutineHandle::Stop() {
    if (IsRunning()) run->owner->Stop(run);
}
void RoutineHandle::await_suspend(Routine::Handle waiting) {
    run->waiters.push_back(waiting.promise().run->owner->Wait(waiting).run);
}

static Routines& Of(Routine::Handle waiting) { return *waiting.promise().run->owner; }

void NextFrame::await_suspend(Routine::Handle waiting) { Of(waiting).everyFrame.push_back(Of(waiting).Wait(waiting)); }
void EndOfFrame::await_suspend(Routine::Handle waiting) { Of(waiting).endOfFrame.push_back(Of(waiting).Wait(waiting)); }
// Not "if (seconds <= 0)": a length of nothing divided by a speed of nothing is no number, and must keep nobody waiting.
void Seconds::await_suspend(Routine::Handle waiting) {
    Routines& all = Of(waiting);
    if (!(seconds > 0)) return NextFrame().await_suspend(waiting);
    all.WaitUntil(all.gameTimers, all.clock.gameTime + seconds, waiting);
}
void RealSeconds::await_suspend(Routine::Handle waiting) {
    Routines& all = Of(waiting);
    if (!(seconds > 0)) return NextFrame().await_suspend(waiting);
    all.WaitUntil(all.realTimers, all.clock.realTime + seconds, waiting);
}
void Condition::await_suspend(Routine::Handle waiting) {
    Routines& all = Of(waiting);
    all.everyFrame.push_back(all.Wait(waiting, this));
}
void Held::await_suspend(Routine::Handle waiting) {
    held = 0;
    Count(Of(waiting).clock);
    Condition::await_suspend(waiting);
}
bool Held::IsMet(const Clock& clock) {
    const bool wasLongEnough = held > seconds;
    Count(clock);   // it holds now, too, when the routine goes on
    return wasLongEnough && held > seconds;
}
