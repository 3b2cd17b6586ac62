#include <map>
#include <set>

#include "game/match3/board/Filter.h"
#include "game/match3/board/Mask.h"
#include "game/match3/board/Utils.h"
#include "game/match3/chipsets/WeightCustomChipset.h"
#include "tests/game/match3/Board.h"

using Match3Engine::Constants;

TEST_CASE("sides mirror each other and fall apart into a horizontal and a vertical part") {
    for (Side side : Utils::allSides) {
        Side mirror = Utils::MirrorSide(side);
        CHECK(Utils::SideOffsetX(side) + Utils::SideOffsetX(mirror) == 0);
        CHECK(Utils::SideOffsetY(side) + Utils::SideOffsetY(mirror) == 0);
        CHECK(Utils::SideOffsetX(Utils::SideHorizontal(side)) == Utils::SideOffsetX(side));
        CHECK(Utils::SideOffsetY(Utils::SideVertical(side)) == Utils::SideOffsetY(side));
    }
    CHECK(Utils::MirrorSide(static_cast<Side>(12)) == Side::Null);
}

TEST_CASE("bombs reach and push the cells of their radius, row by row from below") {
    size_t reached[] = {4, 20, 36, 68}, pushed[] = {8, 16, 20, 28};
    for (int radius = 0; radius <= 3; ++radius) {
        CAPTURE(radius);
        auto &map = Constants::GetExplosionMap(radius), &ring = Constants::GetImpulseMap(radius);
        CHECK(map.size() == reached[radius]);
        CHECK(ring.size() == pushed[radius]);
        std::set<std::pair<int, int>> hit{{0, 0}};
        for (auto [x, y] : map) hit.insert({x, y});
        for (auto [x, y] : ring) {   // the ring lies outside, and touches what is hit
            CHECK_FALSE(hit.contains({x, y}));
            CHECK((hit.contains({x + 1, y}) || hit.contains({x - 1, y}) || hit.contains({x, y + 1}) ||
                   hit.contains({x, y - 1})));
        }
    }
    CHECK(Constants::GetExplosionMap(0) == std::vector<CellOffset>{{0, -1}, {-1, 0}, {1, 0}, {0, 1}});
    CHECK(Constants::GetImpulseMap(3).front() == CellOffset{-2, -5});
}

TEST_CASE("bombs are worth coins by their radius") {
    for (auto [radius, coins] : {std::pair{0, 1}, {2, 2}, {4, 3}, {6, 0}, {-1, 0}})
        CHECK(Constants::GetCoinsByBomb(radius) == coins);
}

TEST_CASE("shuffling moves every item, and choices try each item once") {
    World world;
    for (int i = 0; i < 50; ++i) {
        std::vector list{0, 1, 2, 3};
        Utils::ShuffleList(list);
        for (int place = 0; place < 4; ++place) CHECK(list[static_cast<size_t>(place)] != place);
    }
    std::vector from{1, 2, 3}, to{0};
    Utils::RandomMigrate(to, from, 5);
    CHECK(from.empty());
    CHECK(to.size() == 4);
    CHECK(Utils::GetRandomElement<int>(to, [](int n) { return n == 2; }) == 2);
    CHECK(Utils::GetRandomElement<int>({}, [](int) { return true; }) == 0);
    CHECK(Utils::GetRandomElements<int>(
              to, [](int n) { return n > 1; }, 9)
              .size() == 2);
}

TEST_CASE("a smooth curve runs from the first to the last point and is drawn towards the others") {
    auto curve = Utils::MakeSmoothCurve({{0, 0}, {1, 2}, {2, 0}}, 2);
    REQUIRE(curve.size() == 6);
    CHECK(curve.front() == Vec3(0, 0));
    CHECK(curve.back() == Vec3(2, 0));
    for (size_t i = 1; i < 5; ++i) CHECK((curve[i].y > 0 && curve[i].y <= 1));
    CHECK(Utils::Rotate2DVec({1, 0, 5}, 90) == Vec3(0, 1, 0));
}

TEST_CASE("a mask holds layers below 32, and filters keep the order") {
    Mask mask{0, 3, 40};
    CHECK(Mask::GetMask({0, 3, 40}) == 9);
    CHECK(mask.HasLayer(35));
    CHECK_FALSE(mask.HasLayer(4));
    std::vector<std::string> result{"0"};
    Match3Engine::CastFilter<int, std::string>([](int n) { return n % 2 == 1; },
                                               [](int n) { return std::to_string(n); })
        .Filtrate(result, {1, 2, 3});
    CHECK(result == std::vector<std::string>{"0", "1", "3"});
}

TEST_CASE("extra chips take their percentage of all draws, the colours share the rest by weight") {
    World world;
    WeightCustomChipset chips;
    CHECK(chips.GetRandomChipId() == 0);
    chips.AddChip(1, 300);
    chips.AddChip(2, 100);
    chips.AddExtraChip(7, 20);
    std::map<int, int> drawn;
    for (int i = 0; i < 20000; ++i) ++drawn[chips.GetRandomChipId()];
    CHECK(drawn[7] == doctest::Approx(4000).epsilon(0.05));
    CHECK(drawn[1] == doctest::Approx(12000).epsilon(0.05));
    CHECK(drawn[2] == doctest::Approx(4000).epsilon(0.05));
    chips.SetProbability(1, 0.7f);
    CHECK(chips.GetProbability(1) == 100);
    chips.RemoveChip(7);
    CHECK_FALSE(chips.HasChip(7));
    CHECK_THROWS(chips.GetProbability(7));
}
