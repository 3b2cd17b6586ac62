#include <doctest/doctest.h>

#include <set>

#include "engine/scene/World.h"
#include "game/player/LevelBoostersSettingsPack.h"

TEST_CASE("which booster helps with a level") {
    World world;
    LevelBoostersSettingsPack pack;
    pack.levelBoosterSettingsList = {{"", {{.level = 45, .randomBooster = true}, {.byDefault = true, .level = 50}, {.level = 60, .boosterType = BoosterType::TwoBombs}}},
                                     {"fair", {{.byDefault = true, .level = 12}}}};
    CHECK(pack.GetElement("", 60)->GetBoosterType() == BoosterType::TwoBombs);
    for (auto* byDefault : {pack.GetElement("", 50), pack.GetElement("fair", 12)}) CHECK(byDefault == &pack.levelBoosterSettingsList[0].value[0]);
    CHECK(pack.SelectElement("fair", 12)->level == 12);
    for (auto [key, level] : {std::pair("", 12), {"fair", 45}, {"moon", 45}}) CHECK_FALSE(pack.GetElement(key, level));
    CHECK(pack.GetLevelsCount("") + pack.GetLevelsCount("moon") == 3);

    std::multiset<BoosterType> drawn;
    for (int i = 0; i < 3000; ++i) drawn.insert(pack.GetElement("", 45)->GetBoosterType());
    for (BoosterType type : LevelBoostersSettingsPack::randomBoosterTypes) CHECK(static_cast<int>(drawn.count(type)) == doctest::Approx(1000).epsilon(0.1));
}

TEST_CASE("help comes every so many losses, and a price for each stage") {
    LevelBoostersSettingsPack::LevelBoosterSettings level{.boosterStage = {0, 1}, .failsCount = {3, 6}};
    std::string due;
    for (int losses = 0; losses < 10; ++losses)
        if (level.IsDue(losses)) due += std::to_string(losses) + ":" + std::to_string(level.GetStage(losses)) + " ";
    CHECK(due == "3:0 6:1 9:1 ");

    level.IncreaseCapacity();
    level.RemoveAt(3);
    level.RemoveAt(0);
    CHECK(level.failsCount == std::vector{6, 0});
    for (int i = 0; i < 3; ++i) level.RemoveLast();
    CHECK(level.Length() == 0);
    CHECK(level.IsDue(4));
    CHECK(level.GetStage(4) == 0);
    level.failsCount = {-1};
    for (int losses = 0; losses < 10; ++losses) CHECK_FALSE(level.IsDue(losses));
}
