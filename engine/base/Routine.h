#pragma once

// A routine reads like the sentence it carries out, over as many frames as that takes:
//
//   Routine Flowerbed::Bloom() {
//       PlayAnimation("Grow");
//       co_await Seconds(0.25f);
//       co_await ThrowFruit();                       // another routine, to its end
//       co_await Until([this] { return !IsBusy(); });
//   }
//
// It is a value: nothing happens until a component runs it (Component::Run) or another routine awaits it. Never make
// a lambda with captures a routine: its captures are gone at the first wait. Pass arguments, as Ref where they are
// engine objects.

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Object.h"

struct RoutineRun;
class Routines;

class [[nodiscard]] Routine {
 public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) handle.destroy();
    }

    bool IsEmpty() const { return !handle; }
    bool IsDone() const { return !handle || handle.done(); }

    auto operator co_await() &&;

 private:
    friend class Routines;
    explicit Routine(Handle handle) : handle(handle) {}
    Handle handle;
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    std::coroutine_handle<> outer;
    std::exception_ptr error;

    promise_type() = default;
    // The memory of the routine's own object, and of objects handed to it, stays while the routine can stand on it.
    template <class... Args>
    promise_type(Args&... args) {
        int next = 0;
        (Keep(args, next), ...);
    }

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept {
        struct BackToOuter {
            bool await_ready() noexcept { return false; }
            std::coroutine_handle<> await_suspend(Handle ended) noexcept {
                auto outer = ended.promise().outer;
                return outer ? outer : std::noop_coroutine();
            }
            void await_resume() noexcept {}
        };
        return BackToOuter{};
    }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

 private:
    template <class A>
    void Keep(A& argument, int& next) {
        if constexpr (std::is_base_of_v<Object, std::remove_cv_t<A>>) {
            if (next < 4) pins[next++].Hold(argument);
        } else if constexpr (std::is_pointer_v<A> && std::is_class_v<std::remove_pointer_t<A>>) {
            if constexpr (std::is_base_of_v<Object, std::remove_cv_t<std::remove_pointer_t<A>>>)
                if (argument && next < 4) pins[next++].Hold(*argument);
        }
    }
    Pin pins[4];
};

inline auto Routine::operator co_await() && {
    struct Inner {
        Routine inner;
        bool await_ready() const { return inner.IsDone(); }
        std::coroutine_handle<> await_suspend(Handle outer) {
            inner.handle.promise().run = outer.promise().run;
            inner.handle.promise().outer = outer;
            return inner.handle;
        }
        void await_resume() const {
            if (inner.handle && inner.handle.promise().error) std::rethrow_exception(inner.handle.promise().error);
        }
    };
    return Inner{std::move(*this)};
}

// A routine under way. Stopping one that has ended is harmless.
class RoutineHandle {
 public:
    RoutineHandle() = default;
    bool IsRunning() const;
    void Stop();

    bool await_ready() const { return !IsRunning(); }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}

 private:
    friend class Routines;
    explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}
    std::shared_ptr<RoutineRun> run;
};

// What a routine can wait for. A zero or negative time means the next frame.
struct NextFrame {
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}
};
struct Seconds {   // of game time
    float seconds;
    explicit Seconds(float seconds) : seconds(seconds) {}
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}
};
struct RealSeconds {
    float seconds;
    explicit RealSeconds(float seconds) : seconds(seconds) {}
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}
};
struct EndOfFrame {
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}
};
// Asked once each frame, in the routine's turn.
class Condition {
 public:
    virtual ~Condition() = default;
    virtual bool IsMet(const Clock& clock) = 0;
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting);
    void await_resume() const {}
};
class Until : public Condition {
 public:
    explicit Until(std::function<bool()> condition) : condition(std::move(condition)) {}
    bool IsMet(const Clock&) override { return condition(); }

 private:
    std::function<bool()> condition;
};
// Until the condition has held for more than so many seconds; one frame without it starts the count anew.
class Held : public Condition {
 public:
    Held(std::function<bool()> condition, float seconds) : condition(std::move(condition)), seconds(seconds) {}
    bool IsMet(const Clock& clock) override;
    bool await_ready() const { return seconds < 0; }
    void await_suspend(Routine::Handle waiting);

 private:
    void Count(const Clock& clock) { held = condition() ? held + clock.frameSeconds : 0; }
    std::function<bool()> condition;
    float seconds, held = 0;
};

// Runs all routines of a world. Those whose waits end in the same frame go on in the order in which they began to wait.
class Routines {
 public:
    explicit Routines(const Clock& clock) : clock(clock) {}
    ~Routines();

    // The first stretch runs before this returns. `place` stands in the log when the routine fails.
    RoutineHandle Start(Routine routine, std::string place = {});
    // The same in two steps, for an owner who may be asked to stop it during the first stretch.
    RoutineHandle Add(Routine routine, std::string place);
    void Begin(const RoutineHandle& added);
    void RunDue();          // once a frame, after the per-frame calls
    void RunEndOfFrame();
    size_t Count() const { return count; }

 private:
    friend class RoutineHandle;
    friend struct NextFrame;
    friend struct Seconds;
    friend struct RealSeconds;
    friend struct EndOfFrame;
    friend class Condition;
    friend class Held;

    struct Entry {
        std::shared_ptr<RoutineRun> run;
        uint64_t ticket;
    };
    struct Timer {
        double due;
        Entry entry;
        bool operator<(const Timer& o) const { return due != o.due ? due > o.due : entry.ticket > o.entry.ticket; }
    };

    Entry Wait(Routine::Handle waiting, Condition* condition = nullptr);
    void WaitUntil(std::vector<Timer>& timers, double due, Routine::Handle waiting);
    void TakeDue(std::vector<Timer>& timers, double now);
    void Pass(std::vector<Entry>& due);
    void Resume(const std::shared_ptr<RoutineRun>& run);
    void End(const std::shared_ptr<RoutineRun>& run, std::exception_ptr error);
    void Stop(const std::shared_ptr<RoutineRun>& run);

    const Clock& clock;
    std::vector<Entry> everyFrame, endOfFrame, ready, batch;
    std::vector<Timer> gameTimers, realTimers;
    uint64_t lastTicket = 0;
    size_t count = 0;
};
