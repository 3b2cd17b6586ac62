/*
 * Measures what a frame costs when 10,000 components and their routines have nothing to do. It
 * first times routines that wait for a moment in time, then adds as many that wait for a condition
 * and compares them with a plain loop over the same conditions.
 */
#include <doctest/doctest.h>

#include <cstdio>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "tests/support/WorkTime.h"

namespace {

constexpr int kMany = 10000;

// A bench in the park: it is there, and waits for the evening.
struct Bench : Component {
    bool isEvening = false;
    // A million seconds are more than eleven days, so no routine becomes due while the frames are
    // measured.
    Routine WaitForTime() { co_await Seconds(1e6f); }
    Routine WaitForEvening() {
        co_await Until([this] { return isEvening; });
    }
};

}   // namespace

DESCRIBE(Bench) { type.Base<Component>(); }

TEST_CASE("10,000 things at rest and 10,000 routines that wait for their time cost next to nothing") {
    World world;
    std::vector<Bench*> benches;
    for (int i = 0; i < kMany; ++i) benches.push_back(NewObject("Bench")->Add<Bench>());
    for (Bench* bench : benches) bench->Run(bench->WaitForTime());
    // One frame outside the measurement takes the work that comes only once, such as starting the
    // components.
    world.Frame(1 / 60.f);
    double atRest = BestMillisecondsOf(200, [&] { world.Frame(1 / 60.f); });
    CHECK(world.routines.Count() == kMany);
    CHECK(atRest < 0.1);

    // Those that wait for a condition ask for it every frame, as a bare loop must.
    for (Bench* bench : benches) bench->Run(bench->WaitForEvening());
    double asking = BestMillisecondsOf(200, [&] { world.Frame(1 / 60.f); });
    std::vector<std::function<bool()>> conditions;
    for (Bench* bench : benches) conditions.emplace_back([bench] { return bench->isEvening; });
    int evenings = 0;
    double bare = BestMillisecondsOf(200, [&] { for (auto& isMet : conditions) evenings += isMet(); });
    CHECK(evenings == 0);
    // A ratio to the bare loop depends less on the speed of the machine than a fixed number of
    // milliseconds would.
    CHECK(asking < 10 * bare);
    std::printf("a frame with 10,000 things at rest and 10,000 waiting routines: %.4f ms\n", atRest);
    std::printf("10,000 more that ask for a condition: %.3f ms, %.1f times a bare loop that asks\n", asking, asking / bare);
}
