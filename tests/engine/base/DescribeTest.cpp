/*
 * Checks how described types turn into JSON and back, how the JSON reader treats odd or broken
 * text, and how an event behaves when its listeners change. The DESCRIBE blocks say which fields
 * exist and under which names; ToJson and ReadFields work from that alone. Reading is lenient
 * unless it is strict, and the Mistakes type is the strict one that collects its reports. The
 * event cases stand apart and use a Listener that writes down what it hears.
 */
#include "engine/base/Describe.h"

#include <doctest/doctest.h>

#include "engine/base/Event.h"

namespace {

// The gap is there on purpose: 3 lies between known values and has to be refused when read. Lemon
// is written as its number 4, while reading takes a name as well.
enum class Fruit { Apple, Lemon = 4, Grape };
struct Basket {
    Fruit fruit = Fruit::Apple;
    int count = 3;
};
struct Stall {
    virtual ~Stall() = default;
    std::string owner = "Brambu";
    Vec3 place;
};
struct FruitStall : Stall {
    float price = 1.5f;
    std::vector<Basket> baskets;
    std::shared_ptr<Stall> neighbour;
    // Never described, so it must not turn up in the written JSON.
    int secret = 7;
    int written = 0;
    void CountWriting() { ++written; }
};

struct Mistakes : Reading {
    std::string all;
    // Strict reading reports unknown keys; the plain Reading used in the first case passes over
    // "unknown" in silence.
    Mistakes() { strict = true; }
    void Report(int line, const std::string& mistake) override { all += std::to_string(line) + ": " + mistake + "\n"; }
};

}   // namespace

DESCRIBE(Fruit) {
    type.Value("Apple", Fruit::Apple);
    type.Value("Lemon", Fruit::Lemon);
    type.Value("Grape", Fruit::Grape);
}
DESCRIBE(Basket) {
    type.Field<&Basket::fruit>();
    // Content that still says "number" for this field is read into count.
    type.Field<&Basket::count>().Was("number");
}
DESCRIBE(Stall) {
    type.Fields<&Stall::owner, &Stall::place>();
}
DESCRIBE(FruitStall) {
    // FindType is asked for both "FruitStall" and this longer name in the cases below, and both
    // have to lead here.
    type.Name("Market.FruitStall");
    type.Base<Stall>();
    type.Fields<&FruitStall::price, &FruitStall::baskets>();
    // Left out when writing, yet still filled when reading, as the case about mistakes shows with
    // Lola.
    type.Field<&FruitStall::neighbour>().NotSaved();
    type.BeforeWriting(&FruitStall::CountWriting);
}

TEST_CASE("a record is written in declared order, base first, and read back over its defaults") {
    FruitStall stall;
    stall.baskets = {{Fruit::Lemon, 2}};
    CHECK(ToJson(stall) == R"({"owner":"Brambu","place":{"x":0,"y":0,"z":0},"price":1.5,"baskets":[{"fruit":4,"count":2}]})");
    CHECK(stall.written == 1);

    FruitStall read;
    Reading reading;
    // The text "9" becomes the number 9, and the second basket keeps the default count of 3
    // because it names only a fruit.
    ReadFields(*FindType("FruitStall"), &read, Json::Parse(R"({"baskets":[{"number":"9",}, {"fruit":"Grape"}],"unknown":1,})"), reading);
    CHECK(read.owner == "Brambu");
    REQUIRE(read.baskets.size() == 2);
    CHECK(read.baskets[0].count == 9);
    CHECK(read.baskets[1].fruit == Fruit::Grape);
    CHECK(read.baskets[1].count == 3);
}

TEST_CASE("mistakes in content have a line and a key") {
    FruitStall read;
    Mistakes mistakes;
    ReadFields(*FindType("Market.FruitStall"), &read, Json::Parse(R"({
        "prise": 3,
        "baskets": [{"fruit": "Pear"}, {"fruit": 3}],
        "place": "north",
        "neighbour": {"type": "Market.FruitStall", "owner": "Lola"}
    })"),
               mistakes);
    CHECK(mistakes.all == "2: Market.FruitStall has no field 'prise'\n3: Fruit has no value 'Pear'\n3: Fruit has no value 3\n4: 'place' must be a list of numbers\n");
    // The field holds a Stall, but "type" in the JSON decides which class is made. The mistakes
    // before it do not keep it from being read.
    REQUIRE(read.neighbour);
    CHECK(read.neighbour->owner == "Lola");
    CHECK(dynamic_cast<FruitStall*>(read.neighbour.get()));
}

TEST_CASE("JSON keeps its order, forgives commas and says where it is broken") {
    std::string error;
    Json json = Json::Parse("{\"b\": 1, // a note\n \"a\": [true, null, \"x\\ny\",],\n}", &error);
    CHECK(json.Write() == R"({"b":1,"a":[true,null,"x\ny"]})");
    // Looking up what is not there gives an empty value that can be asked again, so a chain of
    // lookups ends in the fallback 5.
    CHECK(json["a"][7]["nothing"].AsInt(5) == 5);
    CHECK(json["a"].line == 2);
    CHECK_FALSE(Json::Parse("{\"a\": 1\n \"b\": 2}", &error));
    CHECK(error.starts_with("line 2"));
    // The largest 64-bit whole number stays exact; a larger one turns into a floating-point number
    // and loses digits. NaN has no form in JSON and comes out as 0.
    json = Json::Parse("[-7, 9223372036854775807, 18446744073709551615, 0.1, -1.5e-3, 0e99, NaN]");
    CHECK(json.Write() == "[-7,9223372036854775807,1.8446744073709552e+19,0.1,-0.0015,0,0]");
    for (const char* bracket : {"[", "{\"a\":"}) {   // must not end the program's stack
        std::string deep;
        for (int i = 0; i < 300000; ++i) deep += bracket;
        CHECK_FALSE(Json::Parse(deep, &error));
        CHECK(error == "line 1: Brackets within brackets without end");
    }
}

namespace {
struct Listener : Object {
    Event<int>* event = nullptr;
    std::string heard;
    void Hear(int value) { heard += std::to_string(value); }
    // Replaces itself with Hear while the event is being raised, the moment when a list of
    // listeners is easiest to upset.
    void HearOnce(int value) {
        heard += "once";
        event->Remove(this, &Listener::HearOnce);
        event->Add(this, &Listener::Hear);
    }
};
}   // namespace

TEST_CASE("a change while an event is raised counts from the next time") {
    Event<int> event;
    Listener listener;
    listener.event = &event;
    event.Add(&listener, &Listener::HearOnce);
    event(1);
    CHECK(listener.heard == "once");
    event(2);
    CHECK(listener.heard == "once2");
    // Hear is now in the event twice, so 3 is heard twice. Remove takes out one of the two, which
    // leaves 4 to be heard once; removing HearOnce, no longer there, changes nothing.
    event.Add(&listener, &Listener::Hear);
    event(3);
    CHECK(listener.heard == "once233");
    event.Remove(&listener, &Listener::Hear);
    event.Remove(&listener, &Listener::HearOnce);
    event(4);
    CHECK(listener.heard == "once2334");
    {
        // This listener dies at the end of the block without removing itself, and the next raise
        // must pass it over.
        Listener gone;
        event.Add(&gone, &Listener::Hear);
    }
    event(5);
    CHECK(listener.heard == "once23345");
}
