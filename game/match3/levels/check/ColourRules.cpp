// What wants a colour, or is fed with one, gets it; and the numbers of machines are such that they work.

#include <algorithm>

#include "game/match3/board/Constants.h"
#include "game/match3/levels/check/LevelCheck.h"

using Piece = Match3Engine::Constants;

// A goal with count 0 is an unused slot, and its colorId means nothing. Goals that pieces make by
// themselves are not looked at here.
static bool IsGoal(const LevelCheck& check, int id) {
    return std::ranges::any_of(std::initializer_list<Goal>{check.level.goal1, check.level.goal2, check.level.goal3},
                               [id](const Goal& goal) { return goal.count > 0 && goal.colorId == id; });
}

static bool IsDrill(const CellData& cell) { return cell.fruit == Piece::BidirectionalDrill; }
static bool IsBottle(const CellData& cell) { return cell.fruit == Piece::ColorBottle; }

// The colours that a cell names, and whether its piece drinks them.
struct Wanted {
    const char* piece;
    bool drinks;
    std::vector<int> colours;
};

// Collects the colours without judging them; CheckColours does that in one place for all pieces.
// Only a list that cannot be read is reported here, because afterwards nothing of it is left to
// judge.
static std::vector<Wanted> FindWanted(LevelCheck& check, int x, int y, const CellData& cell) {
    std::vector<Wanted> wanted;
    auto add = [&](bool isThere, const char* piece, int colour) {
        if (isThere) wanted.push_back({piece, false, {colour}});
    };
    auto addList = [&](bool isThere, const char* piece, const char* field, const std::string& list, bool drinks) {
        if (!isThere) return;
        Wanted each{piece, drinks, ReadColourList(list)};
        if (each.colours.empty()) check.Complain(x, y, "{} must be numbers with commas and no gaps, like 1,4", field);
        // An unreadable list is still added, with no colours, and the loop in CheckColours then
        // passes over it. So it gives one complaint and no others about its fruit.
        wanted.push_back(each);
    };
    add(cell.id == Piece::ColorBall, "ball", cell.colorBallColor);
    add(cell.id == Piece::EasterEgg, "egg", cell.fruit);
    add(cell.id == Piece::DragonRocket, "dragon", cell.fruit);
    add(cell.id == Piece::GsChipType::Firework, "firework", cell.cornColor);
    // With -1 the hole names no colour. It must be left out, or the search for that fruit in the
    // level would fail and be reported.
    add(cell.lizardBirth && cell.lizardColor != -1, "lizard hole", cell.lizardColor);
    addList(cell.id == Piece::ColoredItem, "flower", "coloredItemTargetColors", cell.coloredItemTargetColors, false);
    addList(IsBottle(cell), "bottle", "bottleTargetColors", cell.bottleTargetColors, true);
    // Drills and mowers keep their colour in the same field, though a drill is known by `fruit`
    // and a mower by `id`. CheckMachine treats them together for the same reason.
    if (IsDrill(cell) || cell.id == Piece::Lawnmower) wanted.push_back({IsDrill(cell) ? "drill" : "mower", true, {cell.lawnmowerTargetColor}});
    return wanted;
}

static void CheckMachine(LevelCheck& check, int x, int y, const CellData& cell) {
    if (IsBottle(cell) && cell.bottleCapacity <= 0) check.Complain(x, y, "bottleCapacity must be above 0");
    if (cell.id == Piece::Pumpkin && cell.pumpkinCapacity <= 0) check.Complain(x, y, "pumpkinCapacity must be above 0");
    // What follows concerns drills and mowers alone, so the tests of bottles and pumpkins have to
    // stay above this return.
    if (!IsDrill(cell) && cell.id != Piece::Lawnmower) return;
    if (cell.lawnmowerBottleCount <= 0) check.Complain(x, y, "lawnmowerBottleCount must be above 0");
    if (cell.lawnmowerDirection < 0 || cell.lawnmowerDirection > 3) check.Complain(x, y, "lawnmowerDirection is 0 down, 1 up, 2 left or 3 right");
    if (cell.lawnmowerSpeed != 10) check.Complain(x, y, "lawnmowerSpeed is 10");
    if (cell.destroyExplosionRadius < 0 || cell.destroyExplosionRadius > 3) check.Complain(x, y, "destroyExplosionRadius is 0 to 3");
}

static void CheckRiddle(LevelCheck& check, int x, int y, const CellData& cell) {
    if (cell.id != Piece::RiddleBox) return;
    constexpr int kMostThrown = 5;
    if (cell.riddleBoxItems.empty()) check.Complain(x, y, "the riddle chest needs riddleBoxItems");
    if (cell.riddleBoxSpawnCount > kMostThrown) check.Complain(x, y, "a riddle chest throws {} things at once at most", kMostThrown);
    // Each entry is judged by itself, and one with both an unknown id and a weight of 0 gives two
    // complaints.
    for (const RiddleBoxItems& item : cell.riddleBoxItems) {
        const int id = item.itemId;
        const bool isKnown = (id >= 0 && id <= 6) || id == 8 || id == 10 || (id >= Piece::Bomb_R0 && id <= Piece::Rainbow);
        if (!isKnown) check.Complain(x, y, "a riddle chest cannot throw {}", id);
        if (item.weight <= 0) check.Complain(x, y, "what a riddle chest throws has a weight above 0");
    }
}

void CheckColours(LevelCheck& check) {
    check.EachCell([&](int x, int y, const CellData& cell) {
        for (const Wanted& wanted : FindWanted(check, x, y, cell))
            for (int colour : wanted.colours) {
                // The two tests are independent. Take a bottle with "1,4" where 4 is a goal and 1
                // is not among the fruits: 1 fails the first and 4 the second. A flower does not
                // drink, so it may want the colour of a goal.
                if (!check.IsFruit(colour)) check.Complain(x, y, "the {} wants fruit {}, which does not come into this level", wanted.piece, colour);
                if (wanted.drinks && IsGoal(check, colour))
                    check.Complain(x, y, "the {} drinks fruit {}, which is a goal: the goal would take all of it", wanted.piece, colour);
            }
        // A negative `fruit` is taken as fruit 0 here, so a flowerbed that names none needs fruit
        // 0 as a goal.
        if (cell.isFruitBox && !IsGoal(check, std::max(cell.fruit, 0))) check.Complain(x, y, "a flowerbed throws a fruit that is wanted");
        CheckMachine(check, x, y, cell);
        CheckRiddle(check, x, y, cell);
    });
}
