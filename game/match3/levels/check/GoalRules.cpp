// Goals that can be reached: somebody reports them, and there is enough of everything.

#include <algorithm>
#include <set>

#include "game/match3/board/Constants.h"
#include "game/match3/levels/check/LevelCheck.h"

using Piece = Match3Engine::Constants;

static int CountColours(const std::string& list) { return static_cast<int>(ReadColourList(list).size()); }

// What a goal can ask for besides fruit, how much of it a cell holds at the start, and whether more comes in later.
static constexpr struct {
    int goal;
    const char* name;
    int (*countIn)(const CellData& cell);
    // Null means that no more comes in, so the cells must hold the whole goal at the start. If it
    // is set and returns true, the amount on the board no longer matters.
    bool (*comesLater)(const FieldData& level) = nullptr;
} kSupplies[] = {
    {Piece::Nut, "acorns",
     [](const CellData& cell) { return static_cast<int>(LevelCheck::ChipOf(cell) == Piece::Nut || cell.id == Piece::IceChestnut); },
     [](const FieldData& level) { return level.nuts.max > 0 && level.nuts.chance > 0; }},
    {Piece::Firework, "fireworks",
     [](const CellData& cell) { return static_cast<int>(LevelCheck::ChipOf(cell) == Piece::GsChipType::Firework); },
     [](const FieldData& level) { return level.cornSettings.max > 0 && level.cornSettings.chance > 0; }},
    {Piece::Ladybug, "berries", [](const CellData& cell) { return cell.ladyBug; }},
    {Piece::Grass, "cells of grass", [](const CellData& cell) { return static_cast<int>(cell.leaf > 0); }},
    {Piece::Bomb_R0, "small bombs", [](const CellData&) { return 0; }, [](const FieldData&) { return true; }},
    {Piece::Bomb_R1, "bombs of radius 1", [](const CellData& cell) { return static_cast<int>(LevelCheck::BombOf(cell) == 1); }},
    {Piece::Bomb_R2, "bombs of radius 2", [](const CellData& cell) { return static_cast<int>(LevelCheck::BombOf(cell) == 2); }},
    {Piece::Bomb_R3, "bombs of radius 3", [](const CellData& cell) { return static_cast<int>(LevelCheck::BombOf(cell) == 3); }},
    {Piece::Rainbow, "rainbows", [](const CellData& cell) { return static_cast<int>(LevelCheck::HasRainbow(cell)); }},
    {Piece::Block, "crates", [](const CellData& cell) { return static_cast<int>(LevelCheck::HasCrate(cell)); }},
    {Piece::Stone, "stones", [](const CellData& cell) { return static_cast<int>(LevelCheck::HasStone(cell)); }},
    {Piece::Lawnmower, "mowers", [](const CellData& cell) { return static_cast<int>(cell.id == Piece::Lawnmower); }},
    {Piece::OneLevelLock, "ropes of 1", [](const CellData& cell) { return static_cast<int>(cell.locks == 1); }},
    {Piece::TwoLevelLock, "ropes of 2", [](const CellData& cell) { return static_cast<int>(cell.locks == 2); }},
    {Piece::ColorBottle, "colours of bottles",
     [](const CellData& cell) { return cell.fruit == Piece::ColorBottle ? CountColours(cell.bottleTargetColors) : 0; }},
    {Piece::ColoredItem, "colours of flowers",
     [](const CellData& cell) { return cell.id == Piece::ColoredItem ? CountColours(cell.coloredItemTargetColors) : 0; }},
    {Piece::Snowflake, "snowflakes", [](const CellData& cell) { return static_cast<int>(LevelCheck::ChipOf(cell) == Piece::Snowflake); }},
    {Piece::SantaHat, "hats", [](const CellData& cell) { return static_cast<int>(LevelCheck::ChipOf(cell) == Piece::SantaHat); }},
    {Piece::ColorBall, "balls", [](const CellData& cell) { return static_cast<int>(cell.id == Piece::ColorBall); }},
    {Piece::ToyBox, "boxes with a toy", [](const CellData& cell) { return static_cast<int>(cell.id == Piece::ToyBox && cell.toyInside); }},
    {Piece::HeartBox, "hearts", [](const CellData& cell) { return static_cast<int>(cell.id == Piece::HeartBox); }},
    {Piece::EasterEgg, "eggs", [](const CellData& cell) { return static_cast<int>(cell.id == Piece::EasterEgg); }},
    {Piece::Panther, "targets of the panther", [](const CellData& cell) { return static_cast<int>(cell.PantherTarget); }},
};

// Their pieces say themselves that they are wanted.
static bool MakesItsOwnGoal(const FieldData& level, int id) {
    // These ids are refused as named goals whatever the level holds. Items of collectibleItems are
    // refused only if they are marked collectible.
    static constexpr int kAlways[] = {Piece::Jam, Piece::PhotoPart, Piece::Ground, Piece::Lizard, Piece::Honey, Piece::IceMushroom};
    return std::ranges::count(kAlways, id) > 0 ||
           std::ranges::any_of(level.collectibleItems, [id](auto& item) { return item.collectible && item.id == id; });
}

// Each return settles one kind of goal, so the order matters: first those that must not be named,
// then fruit, then what kSupplies knows. Only the last kind is compared with the number on the
// board.
static void CheckGoal(LevelCheck& check, const char* field, const Goal& goal) {
    const FieldData& level = check.level;
    const int id = goal.colorId;
    if (MakesItsOwnGoal(level, id)) return check.Complain(field, "{} makes its goal itself and is never named here", id);
    // Fruit keeps coming, so its amount is not compared with the goal. It is enough that the level
    // has it with a weight above 0.
    if ((id >= Piece::Cherry && id <= Piece::Raspberry) || id == Piece::Water) {
        if (!check.IsFruit(id)) check.Complain(field, "fruit {} is wanted and does not come into this level (fruits)", id);
        return;
    }
    auto supply = std::ranges::find_if(kSupplies, [id](auto& each) { return each.goal == id; });
    if (supply == std::end(kSupplies)) return check.Complain(field, "nobody reports {}, so it is never reached", id);
    // Acorns, for example, need both max and chance above 0 to count as coming later. A level with
    // 3 on the board and a goal of 5 passes then, and without them it is reported.
    if (supply->comesLater && supply->comesLater(level)) return;
    // Adds up what the cells give, which can be more than one each: a bush adds its whole ladyBug,
    // and a bottle with "1,4" adds 2.
    const int there = check.Count(supply->countIn);
    if (goal.count > there) check.Complain(field, "{} {} are wanted, and there are {}", goal.count, supply->name, there);
}

static void CheckJam(LevelCheck& check) {
    const Jam& jam = check.level.jam;
    // The level has one kind of jam, chosen by jamId; whatever is not the mushroom is counted as
    // Juice, and an id that is not valid is reported further down.
    const int id = jam.jamId == Piece::IceMushroom ? int{Piece::IceMushroom} : int{Piece::GsChipType::Juice};
    const int there = check.Count([id](const CellData& cell) { return LevelCheck::ChipOf(cell) == id; });
    // Nothing on the board and all settings at 0 means a level without jam. One value that is set
    // is enough to make all the rules below apply.
    if (there == 0 && jam.chance == 0 && jam.max == 0 && jam.total == 0) return;
    if (jam.GoalId() == Piece::Null) check.Complain("jam", "jamId is 7 or 1003, not {}", jam.jamId);
    if (jam.chance <= 0 || jam.max <= 0) check.Complain("jam", "chance and max must be above 0");
    // The total includes what stands there at the start, so 4 on the board with a total of 3 is a
    // mistake. The second test catches a board without any where chance or max is set and total is
    // not.
    if (jam.total < there || jam.total <= 0) check.Complain("jam", "{} stand there at the start, and total is {}", there, jam.total);
}

static void CheckCollectibles(LevelCheck& check) {
    for (const CollectibleItem& item : check.level.collectibleItems) {
        // Compares by name, while the message gives the numbers that authors write in the level;
        // both have to be changed together.
        if (item.id != Piece::SantaHat && item.id != Piece::Snowflake && item.id != Piece::DragonRocket)
            check.Complain("collectibleItems", "only 1006, 1007 and 1010 come in this way, not {}", item.id);
        if (item.id == Piece::DragonRocket && item.collectible) check.Complain("collectibleItems", "dragon rockets (1010) are never collectible");
    }
}

void CheckGoals(LevelCheck& check) {
    const FieldData& level = check.level;
    std::set<int> named;
    int goals = 0;
    for (auto [field, goal] : {std::pair("goal1", level.goal1), {"goal2", level.goal2}, {"goal3", level.goal3}}) {
        // An unused slot neither counts nor takes part in the search for duplicates, so two empty
        // slots with the same colorId are fine.
        if (goal.count <= 0) continue;
        ++goals;
        // A goal named twice is still checked and counted, so its other mistakes come out in the
        // same run.
        if (!named.insert(goal.colorId).second) check.Complain(field, "{} is wanted twice", goal.colorId);
        CheckGoal(check, field, goal);
    }
    const int honey = check.Count([](const CellData& cell) { return cell.yogurt > 0; });
    // The count must match exactly, also when there is no honey: a count of 2 without a cell of
    // honey is as wrong as the reverse.
    if (level.yogurt.count != honey) check.Complain("yogurt", "count is {}, and {} cells hold honey", level.yogurt.count, honey);
    CheckJam(check);
    CheckCollectibles(check);

    constexpr int kMostGoals = 3;
    // Each kind adds one goal, however many pieces it has. Two named goals with honey and photos
    // make 4, which is one too many, though goal3 is free.
    goals += (honey > 0) + (level.jam.total > 0) + (level.lizardSettings.maxOnField > 0) + !level.photoFragments.empty() + (level.CountGroundCoins() > 0);
    // Each collectible entry is a goal of its own, unlike the kinds above.
    goals += static_cast<int>(std::ranges::count_if(level.collectibleItems, &CollectibleItem::collectible));
    if (goals < 1 || goals > kMostGoals) check.Complain("goal1", "a level has 1 to {} goals, with those that pieces make; this one has {}", kMostGoals, goals);
}
