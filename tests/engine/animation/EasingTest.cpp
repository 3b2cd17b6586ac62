/*
 * Checks Easing, Curve and Gradient, both made in code and read from JSON. Read fills a Drawn and
 * at once compares the number of reported mistakes with the expected one. ToJson turns a Drawn
 * back into text, and reading that again must give the same values.
 */
#include <doctest/doctest.h>

#include "engine/animation/Easing.h"
#include "engine/base/Describe.h"

namespace {
struct Drawn {
    Curve curve;
    Gradient gradient;
    Easing easing;
};

struct Mistakes : Reading {
    int count = 0;
    void Report(int, const std::string&) override { ++count; }
};

Drawn Read(const char* text, int mistakes = 0) {
    Drawn drawn;
    Mistakes reading;
    ReadFields(*FindType(typeid(Drawn)), &drawn, Json::Parse(text), reading);
    CHECK(reading.count == mistakes);
    return drawn;
}
}   // namespace

DESCRIBE(Drawn) {
    type.Fields<&Drawn::curve, &Drawn::gradient, &Drawn::easing>();
}

TEST_CASE("every easing goes from start to end without a jump") {
    for (int kind = 0; kind < Easing::Authored; ++kind) {
        CAPTURE(FindType(typeid(Easing::Kind))->EnumName(kind));
        Easing easing(static_cast<Easing::Kind>(kind));
        CHECK(easing.At(0) == 0);
        CHECK(easing.At(1) == 1);
        for (int i = 0; i < 1000; ++i) {
            // A thousandth of the way may change the value by at most 0.05, which leaves room for
            // steep easings but not for a break.
            float step = easing.At(static_cast<float>(i + 1) / 1000) - easing.At(static_cast<float>(i) / 1000);
            if (std::abs(step) > 0.05f) FAIL_CHECK("jumps at " << i);
        }
        // Rests on the order of Kind: after 0 they come in threes, so kind 1 gives 0, 2 gives 1
        // and 3 gives 2. Kind 0 would give -1 and is therefore asked for separately.
        int way = (kind - 1) % 3;   // in: slow first; out: fast first
        float middle = easing.At(0.5f);
        if (kind && way == 0) CHECK(middle < 0.5f);
        if (kind && way == 1) CHECK(middle > 0.5f);
        if (!kind || way == 2) CHECK(middle == doctest::Approx(0.5));
    }
    CHECK(Easing().At(0.5f) == doctest::Approx(0.75));
    CHECK(Easing(Curve()).At(0.5f) == 0.5f);   // a curve that nobody drew must not stop the movement
}

TEST_CASE("content writes curves in short or in full, and they read back the same") {
    struct Row {
        const char* text;
        float time, value;
    };
    // Repeat takes 7.25 to 0.25. PingPong mirrors -1.25 to 1.25, which is 0.25 back from 1, so
    // 0.75. The last row has its keys out of order and must still find 1 at time 0.
    for (auto& row : {Row{R"({"curve": 3})", 7, 3},
                      Row{R"({"curve": [[0, 0], [1, 2]]})", 0.25f, 0.5f},
                      Row{R"({"curve": [[0, 0, 0], [1, 2, 0]]})", 0.5f, 1},
                      Row{R"({"curve": {"shape": "Constant", "keys": [[0, 1], [1, 2]]}})", 0.99f, 1},
                      Row{R"({"curve": {"shape": "Linear", "keys": [[0, 0], [1, 2], [2, 0]]}})", 0.5f, 1},
                      Row{R"({"curve": {"ends": "Repeat", "keys": [[0, 0], [1, 1]]}})", 7.25f, 0.25f},
                      Row{R"({"curve": {"ends": "PingPong", "keys": [[0, 0], [1, 1]]}})", -1.25f, 0.75f},
                      Row{R"({"curve": [[1, 5], [0, 1]]})", 0, 1}}) {
        CAPTURE(row.text);
        Drawn drawn = Read(row.text);
        CHECK(drawn.curve.At(row.time) == doctest::Approx(row.value));
        CHECK(Read(ToJson(drawn).c_str()).curve.At(row.time) == doctest::Approx(row.value));
    }
    Read(R"({"curve": "steep", "easing": "OutOfOrder"})", 2);
    // A steep rise before a long, nearly flat stretch tempts a smooth curve to swing past its
    // keys.
    Curve hill({{0, 0}, {0.1f, 1}, {2, 0.9f}, {3, 0}});
    for (float t = 0; t < 3; t += 0.01f)
        if (hill.At(t) < 0 || hill.At(t) > 1) FAIL_CHECK("it leaves its keys at " << t);
}

TEST_CASE("an easing is a name or a curve, a gradient colours or keys") {
    CHECK(Read(R"({"easing": "InQuad"})").easing.At(0.5f) == doctest::Approx(0.25));
    Drawn drawn = Read(R"({"easing": [[0, 0], [0.5, 0.1], [1, 1]], "gradient": ["#FF0000", "#0000FF00"]})");
    CHECK(Read(ToJson(drawn).c_str()).easing.At(0.5f) == doctest::Approx(0.1));
    // Half way from opaque red to blue with alpha 0, which the last two digits give.
    CHECK(drawn.gradient.At(0.5f) == Color{0.5f, 0, 0.5f, 0.5f});
    CHECK(Read(ToJson(drawn).c_str()).gradient.At(0.5f) == Color{0.5f, 0, 0.5f, 0.5f});
}
