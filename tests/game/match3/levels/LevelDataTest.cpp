#include <doctest/doctest.h>

#include "game/match3/board/LevelData.h"
#include "tests/engine/assets/Content.h"

TEST_CASE("a level file draws its board, explains its own signs, and names its goals") {
    Content content({{"settings_levels/Levels/st001.json", R"({"type": "LevelData", "levelData": {
        "rows": [" vv",
                 "r.-"],
        "signs": [{"sign": "r", "locks": 2, "fruit": 3}],
        "fruits": [{"num": 0, "probability": 100}, {"num": 3, "probability": 50}],
        "goal1": {"colorId": 3, "count": 20},
        "rainbowProbability": {"probability": 0.5, "sides": ["Top", "Left"]},
        "chipset": "CountWeight"}})"},
                     {"settings_levels/Levels/st002.json", R"({"type": "LevelData", "levelData": {
        "lines": [{"cells": [{"exists": true, "riddleBoxItems": [{"itemId": 21, "weight": 1.5}]}]}, {"cells": []}]}})"}});
    content.assets.LoadNow("settings_levels");
    auto* level = content.assets.Get<LevelData>("settings_levels", "Levels/st001");
    REQUIRE(level);
    CHECK(content.Mistakes() == "");
    const FieldData& data = level->levelData;
    CHECK(data.width() == 3);
    CHECK(data.height() == 2);
    CHECK_FALSE(data.GetCell(0, 0).exists);
    CHECK(data.GetCell(1, 0).birth);
    CHECK(data.GetCell(0, 1).locks == 2);
    CHECK(data.GetCell(0, 1).exists);
    CHECK(data.GetCell(2, 1).fruit == 32);
    CHECK(data.goal1.count == 20);
    CHECK(data.jam.jamId == 7);
    CHECK(data.chipset == ChipsetVersion::CountWeight);
    CHECK(data.rainbowProbability.sides == std::vector{Side::Top, Side::Left});

    auto* plain = content.assets.Get<LevelData>("settings_levels", "Levels/st002");
    REQUIRE(plain);
    const CellData& cell = plain->levelData.GetCell(0, 0);
    CHECK(cell.riddleBoxItems.at(0).itemId == 21);
    CHECK((cell.id == -1 && cell.fruit == -1 && cell.toyBoxPowerLevel == 1 && cell.hp == 1 &&
           cell.IceBombMoveDelay == 1));
    CHECK_FALSE(plain->levelData.GetCell(0, 1).exists);   // a short row ends early
}
