/*
 * Tests the helpers without a scene of their own: singletons, delayed calls, weighted draws, a
 * pool, the event bus, observed values and dates. Singletons, delayed calls and the clock depend
 * on the World declared at the top of a case, and the clock is replaced or stepped by hand so that
 * results do not hang on real time. Keeper counts its Init calls and also serves as the component
 * that is pooled.
 */
#include <doctest/doctest.h>

#include <limits>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/EventManager.h"
#include "game/core/InvokeHelper.h"
#include "game/core/ObjectsPool.h"
#include "game/core/WeightedRandom.h"

namespace {

struct Keeper : MonoSingleton<Keeper> {
    int inits = 0;
    void Init() override { ++inits; }
};
// Printing comes back in the destructor, so it does so even when an exception ends the case early.
struct Silence {
    Silence() { Log::Print(false); }
    ~Silence() { Log::Print(true); }
};

}   // namespace
DESCRIBE(Keeper) { type.Base<Component>(); }

TEST_CASE("of a manager the first to come to life stays, and a duplicate removes its whole object") {
    World world;
    CHECK(Keeper::Instance() == nullptr);
    Keeper* first = NewObject("First")->Add<Keeper>();
    // A Ref turns false when its object is destroyed, which a plain pointer could not show.
    Ref<SceneObject> second = NewObject("Second");
    second->Add<Keeper>();
    CHECK_FALSE(second);
    CHECK(Keeper::Instance() == first);
    CHECK(first->inits == 1);
    DestroyNow(first->object);
    CHECK_FALSE(Keeper::HasInstance());
    // With the first one gone, this makes a new object named after the class; the second call only
    // returns it.
    Keeper* made = Keeper::CreateInstance(true);
    CHECK(Keeper::CreateInstance(true) == made);
    CHECK(made->object->name == "Keeper");
    CHECK(made->inits == 1);
}

TEST_CASE("a manager found before it came to life is still set up, once") {
    World world;
    world.scenes.build = [](const std::string&, auto& made) {
        for (const char* name : {"Asks", "Keeper"}) made.push_back(std::make_unique<SceneObject>(name));
        // Added while the scene is still being built. Init must run once in all, not once for the
        // lookup and again for coming to life.
        made[1]->template Add<Keeper>();
        return true;
    };
    world.scenes.LoadNow("Park");
    CHECK(Keeper::Instance()->inits == 1);
}

TEST_CASE("calls that fall due together run newest first, and one that fails leaves the older ones for the next frame") {
    World world;
    Silence silence;
    std::string order;
    InvokeHelper::Invoke([&] { order += "a"; }, 0.5f);
    InvokeHelper::Invoke([&] { throw std::runtime_error("no"); }, 0.3f);
    InvokeHelper::Invoke([&] { order += "b", InvokeHelper::Invoke([&] { order += "c"; }, 0); }, 0.1f);
    // All three are due. The newest writes "b" and queues "c", the next one throws, and so "a" is
    // left over. The next frame again runs newest first: "c", then "a".
    world.Frame(1);
    CHECK(order == "b");
    world.Frame(0.1f);
    CHECK(order == "bca");
    // With time standing still a delay of 0 still runs, and only once, while a delay of 1 never
    // falls due.
    world.clock.SetScale(0);
    InvokeHelper::Invoke([&] { order += "-"; }, 0);
    InvokeHelper::Invoke([&] { order += "never"; }, 1);
    for (int i = 0; i < 3; ++i) world.Frame(1);
    CHECK(order == "bca-");
}

TEST_CASE("weights decide the draw, and are read once") {
    World world;
    int counts[3] = {};
    for (int i = 0; i < 8000; ++i) ++counts[RandFuncs::Sample({1, 0, 3})];
    // Weight 1 of 4 gives about 2000 of 8000 draws. The margin of 300 is more than seven standard
    // deviations, so chance will hardly fail this.
    CHECK(counts[0] > 1700);
    CHECK(counts[0] < 2300);
    CHECK(counts[1] == 0);
    // Without any weight the last index is the result.
    CHECK(RandFuncs::Sample({0, 0, 0}) == 2);

    struct Item {
        float weight = 0;
        int id = 0;
        float Weight() const { return weight; }
    };
    WeightedList<Item> list{{1, 1}, {0, 2}};
    CHECK(list.GetRandomWeightedItem().id == 1);
    list = WeightedList<Item>{{0, 3}, {1, 4}};
    int index = 0;
    CHECK(list.GetRandomWeightedItem(index).id == 4);
    CHECK(index == 1);
    // An empty list gives a default item instead of failing.
    CHECK(WeightedList<Item>().GetRandomWeightedItem(index).id == 0);
}

TEST_CASE("a pool gives back last what came in last") {
    World world;
    Keeper* original = NewObject("Row")->Add<Keeper>();
    original->object->SetActive(false);
    SceneObject* root = NewObject("Root");
    ObjectsPool<Keeper> pool(original, root);
    Keeper *a = pool.Pop(), *b = pool.Pop();
    CHECK(a != b);
    CHECK(a->object->Parent() == root);
    // Last in, first out: b goes in after a and therefore comes out before it.
    pool.Push(a), pool.Push(b);
    CHECK(pool.Pop() == b);
    CHECK(pool.Pop() == a);
}

namespace {
struct IPing {
    virtual ~IPing() = default;
    virtual void Ping() = 0;
};
struct Deaf : Core::IEventHandler {};
// Keeps a reference to heard, so the string must be declared before the handlers and outlive them.
struct Hears : Core::IEventHandler, IPing {
    std::string& heard;
    char letter;
    Hears(std::string& heard, char letter) : heard(heard), letter(letter) {}
    void Ping() override { heard += letter; }
};
}   // namespace

TEST_CASE("the bus calls those who implement the event, in the order of registration") {
    World world;
    std::string heard;
    Hears first(heard, '1'), third(heard, '3');
    Deaf second;
    // The casts give the braced list one element type; pointers to different classes would not
    // compile here.
    for (Core::IEventHandler* handler : {static_cast<Core::IEventHandler*>(&first), static_cast<Core::IEventHandler*>(&second), static_cast<Core::IEventHandler*>(&third)})
        Core::EventManager::AddHandler(handler);
    Core::EventManager::Notify<IPing>([](IPing& listener) { listener.Ping(); });
    CHECK(heard == "13");
    // Registering the same handler twice is an error, not a second call per event.
    CHECK_THROWS(Core::EventManager::AddHandler(&first));

    ChangingValue<int> value(5);
    value.OnValueChanged().Add([&](int from, int to) { heard += std::to_string(from) + std::to_string(to) + std::to_string(value.Value()); });
    value.SetValue(5);
    value.SetValue(7);
    // Setting 5 over 5 says nothing. The change to 7 adds "5", "7" and "7": the value is already
    // the new one when listeners run.
    CHECK(heard == "13577");
}

TEST_CASE("dates are read exactly, and days are the device's own") {
    World world;
    int64_t now = 59'900;
    int offset = 3 * 3600;
    world.clock.utcMilliseconds = [&] { return now; };
    world.clock.zoneOffsetSeconds = [&](int64_t) { return offset; };
    CHECK(DateTimeUtils::GetCurrentTime() == 59);
    CHECK(DateTimeUtils::ParceDateString("1970-01-02") == 86400);
    // The form must match to the letter and the day must exist, as 30 February does not. Failure
    // is 0, the same number as 1970-01-01.
    for (const char* wrong : {"1970-1-2", " 1970-01-02", "1970-01-02 10:00", "02.01.1970", "2021-02-30", ""})
        CHECK(DateTimeUtils::ParceDateString(wrong) == 0);
    CHECK(DateTimeUtils::UnixTimeToDateTime(86400) == DateTime{1970, 1, 2});
    // The offset of three hours is taken away: 86400 - 10800 = 75600.
    CHECK(DateTimeUtils::UnixTimeToLocalTime(86400) == 75600);
    constexpr int kFirst = std::numeric_limits<int>::min(), kLast = std::numeric_limits<int>::max();
    // The clock stands at 59 s, so both differences would leave the range of int; they stop at its
    // ends instead.
    CHECK(DateTimeUtils::SecondsUntil(kFirst) == kFirst);   // saves and servers may say so
    CHECK(DateTimeUtils::SecondsSince(kFirst) == kLast);
    offset = -offset;
    // With a negative offset the sum would pass the largest int, so it stops there.
    CHECK(DateTimeUtils::UnixTimeToLocalTime(kLast) == kLast);
    offset = -offset;
    CHECK(DateTimeUtils::ParseIntDate(20200131) == DateTime{2020, 1, 31});
    // The digits are year, month, day, and there is no month 13.
    CHECK_THROWS(DateTimeUtils::ParseIntDate(20201301));
    now = (14 * 3600 + 59 * 60) * 1000ll;   // 17:59 at the player's
    CHECK(DateTimeUtils::IsTimeOfDay(TimeOfDay::Day));
    // One minute later it is 18:00 at the player's, where evening begins.
    now += 60'000;
    CHECK(DateTimeUtils::IsTimeOfDay(TimeOfDay::Evening));
    // Counts elapsed seconds, not calendar days: exactly 86400 s is one day and within the bounds,
    // one second less is not.
    CHECK(DateTimeUtils::IsTimeBetweenDays(DateTimeUtils::GetCurrentTime() - 86400, 1, 2));
    CHECK_FALSE(DateTimeUtils::IsTimeBetweenDays(DateTimeUtils::GetCurrentTime() - 86399, 1, 2));
}
