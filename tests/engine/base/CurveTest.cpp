/*
 * Samples curves and gradients at chosen times and compares the values. The times include those
 * outside the keys, exactly on a key, and on two keys that share one time.
 */
#include <doctest/doctest.h>

#include <utility>

#include "engine/base/Curve.h"

TEST_CASE("a curve passes through its keys and keeps its ends") {
    CHECK(Curve().At(0.5f) == 0);
    Curve straight = Curve::Straight(2, 4);
    for (auto [time, value] : {std::pair{-1.f, 2.f}, {0.f, 2.f}, {0.25f, 2.5f}, {1.f, 4.f}, {9.f, 4.f}}) {
        CAPTURE(time);
        CHECK(straight.At(time) == doctest::Approx(value));
    }
    Curve hill({{0, 0, 0, 0}, {0.5f, 1}, {1, 0, 0, 0}});
    CHECK(hill.At(0.5f) == doctest::Approx(1));
    CHECK(hill.At(0.25f) == doctest::Approx(hill.At(0.75f)));
    CHECK(hill.At(0.01f) < 0.01f);   // it leaves the ground flat
    // Two keys at 0.5 make a jump, and at that very moment the later one counts: 5, not 1.
    Curve jump({{0, 0}, {0.5f, 1}, {0.5f, 5}, {1, 5}});
    CHECK(jump.At(0.5f) == doctest::Approx(5));
}

TEST_CASE("a gradient blends between its keys, or holds each colour up to its key") {
    Gradient gradient(Color{1, 0, 0, 0}, Color{0, 0, 1, 1});
    CHECK(gradient.At(0.5f) == Color{0.5f, 0, 0.5f, 0.5f});
    gradient.mode = GradientMode::Fixed;
    // Between the keys at the two ends, Fixed takes the colour of the key ahead, not of the one
    // behind.
    CHECK(gradient.At(0.5f) == Color{0, 0, 1, 1});
    CHECK(gradient.At(0) == Color{1, 0, 0, 0});
    CHECK(Gradient().At(0.3f) == Color{});
}
