/*
 * Checks vectors, rotations, matrices and random numbers at the points where rounding or overflow
 * would show. Comparing two Vec3 allows a small difference, so cases that need an exact result
 * compare the parts, and others give their own tolerance.
 */
#include "engine/base/Math.h"

#include <doctest/doctest.h>

#include <climits>

#include "engine/base/Random.h"

TEST_CASE("places that differ by rounding only are the same place") {
    CHECK(Vec3{1, 2, 3} == Vec3{1.000005f, 2, 3});
    CHECK_FALSE(Vec3{1, 2, 3} == Vec3{1.01f, 2, 3});
    CHECK_FALSE(Vec3{1000, 2, 3} == Vec3{1000.01f, 2, 3});
    CHECK(Vec3{}.Normalized() == Vec3{});
}

TEST_CASE("moving by steps lands exactly on the target") {
    Vec3 at{0, 0, 5}, to{0.3f, -0.7f, 4};
    for (int i = 0; i < 100; ++i) at = MoveTowards(at, to, 0.1f);
    // The way is about 1.26 long, so the target is reached within 13 steps and the others must not
    // move past it. The parts are compared one by one because == would forgive a small miss.
    CHECK(at.x == to.x);
    CHECK(at.y == to.y);
    CHECK(at.z == to.z);
}

TEST_CASE("Euler angles go into a rotation and come back") {
    // The angles come back between 0 and 360: 270 must not return as -90, nor 350 as -10.
    for (Vec3 angles : {Vec3{0, 90, 0}, Vec3{0, 180, 0}, Vec3{0, 270, 0}, Vec3{0, 0, 30}, Vec3{10, 20, 30}, Vec3{0, 0, 350}}) {
        Vec3 back = Quat::FromEuler(angles).ToEuler();
        CAPTURE(angles.x);
        CAPTURE(angles.y);
        CAPTURE(angles.z);
        CHECK(Distance(back, angles) < 0.01f);
    }
    CHECK(Distance(Quat::Look({1, 0, 0}).ToEuler(), Vec3{0, 90, 0}) < 0.01f);
}

TEST_CASE("a place and its inverse cancel out") {
    Matrix m = Matrix::Place({3, 4, 5}, Quat::FromEuler({10, 20, 30}), {2, 3, 0.5f});
    CHECK(Distance((m.Inverse() * m).TransformPoint({1, 2, 3}), Vec3{1, 2, 3}) < 1e-4f);
}

TEST_CASE("chance reaches both ends of a share, never the upper end of whole numbers, and the whole range") {
    Random random(7);
    int lowest = INT_MAX, highest = INT_MIN;
    for (int i = 0; i < 10000; ++i) {
        int n = random.Between(-2, 3);
        lowest = std::min(lowest, n), highest = std::max(highest, n);
    }
    CHECK(lowest == -2);
    CHECK(highest == 2);
    CHECK(random.Below(0) == 0);
    bool isSpread = false;
    // The width of this range does not fit in an int, so a plain subtraction would overflow. About
    // a quarter of the numbers should lie above half of INT_MAX; a hundred draws without one are
    // practically impossible.
    for (int i = 0; i < 100; ++i) isSpread |= random.Between(INT_MIN, INT_MAX) > INT_MAX / 2;
    CHECK(isSpread);
    CHECK(random.Between(5, 5) == 5);
}
