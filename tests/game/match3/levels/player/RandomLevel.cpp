#include "tests/game/match3/levels/player/RandomLevel.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <stdexcept>
#include <vector>

#include "engine/base/Random.h"
#include "game/match3/board/Constants.h"
#include "game/match3/levels/check/LevelCheck.h"

using Piece = Match3Engine::Constants;

namespace {

// Draws a level, and takes away again what breaks a rule.
class Draft {
 public:
    explicit Draft(int number) : chance(static_cast<uint64_t>(number)) {}

    Random chance;
    RandomLevel made;

    int Width() const { return made.field.width(); }
    int Height() const { return made.field.height(); }
    CellData& At(int x, int y) { return made.field.lines[static_cast<size_t>(Height() - 1 - y)][x]; }
    CellData& Anywhere() { return At(chance.Below(Width()), chance.Below(Height())); }

    // The first fruit is the wanted one. Machines drink the others.
    int Wanted() const { return made.field.fruits.front().num; }
    int Drunk() { return made.field.fruits[static_cast<size_t>(chance.Between(1, made.field.chipCount()))].num; }
    std::string SomeColours() {
        const int first = Drunk(), second = Drunk();
        return first == second ? std::to_string(first) : fmt::format("{},{}", first, second);
    }

    bool Draw();

 private:
    void DrawShape();
    void DrawFruit();
    void DrawPieces();
    void NameGoals();
    bool TakeAway(const LevelMistake& mistake);
    void Clear(int x, int y);
};

// One cell of a kind of piece; it is put into several.
struct Scattered {
    const char* name;
    void (*put)(CellData& cell, Draft& draft);
};

// Something that takes a place of its own or settings of the level.
struct Laid {
    const char* name;
    void (*lay)(Draft& draft);
};

}   // namespace

static void PutMachine(CellData& cell, Draft& draft) {
    cell.lawnmowerDirection = draft.chance.Below(4);
    cell.lawnmowerBottleCount = draft.chance.Between(2, 8);
    cell.lawnmowerTargetColor = draft.Drunk();
    cell.lawnmowerSpeed = 10;
    cell.destroyExplosionRadius = draft.chance.Below(4);
}

static void PutRiddle(CellData& cell, Draft& draft) {
    cell.id = Piece::RiddleBox;
    cell.riddleBoxSpawnMoves = draft.chance.Below(3);
    cell.riddleBoxSpawnCount = draft.chance.Between(1, 6);
    cell.riddleBoxItems = {{draft.Wanted(), 1}, {Piece::Bomb_R0 + draft.chance.Below(4), 0.3f}, {Piece::Rainbow, 0.1f}, {Piece::GsChipType::Cap, 0.1f}};
}

static constexpr Scattered kScattered[] = {
    {"ice", [](CellData& cell, Draft& draft) { cell.ice = draft.chance.Between(1, 4); }},
    {"ropes", [](CellData& cell, Draft& draft) { cell.locks = draft.chance.Between(1, 3); }},
    {"crates", [](CellData& cell, Draft& draft) { cell.blockFull = true, cell.boxLevel = draft.chance.Between(1, 4); }},
    {"stones", [](CellData& cell, Draft& draft) { cell.blockFull = cell.rock = true, cell.boxLevel = draft.chance.Between(1, 4); }},
    {"bushes", [](CellData& cell, Draft& draft) { cell.ladyBug = draft.chance.Between(1, 6); }},
    {"honey", [](CellData& cell, Draft&) { cell.yogurt = 1; }},
    {"grass", [](CellData& cell, Draft& draft) { cell.leaf = draft.chance.Between(1, 3); }},
    {"earth", [](CellData& cell, Draft& draft) { cell.mud = draft.chance.Between(1, 4); }},
    {"coins", [](CellData& cell, Draft& draft) { cell.mud = draft.chance.Between(1, 4), cell.coins = draft.chance.Between(1, 4); }},
    {"buried bombs", [](CellData& cell, Draft& draft) { cell.mud = draft.chance.Between(1, 4), cell.bombPower = draft.chance.Between(1, 5); }},
    {"acorns", [](CellData& cell, Draft&) { cell.id = Piece::GsChipType::Acorn; }},
    {"chestnuts", [](CellData& cell, Draft&) { cell.id = Piece::IceChestnut; }},
    {"caps", [](CellData& cell, Draft& draft) { cell.id = Piece::GsChipType::Cap, cell.countFreeMoves = draft.chance.Between(1, 6); }},
    {"flowers", [](CellData& cell, Draft& draft) { cell.id = Piece::ColoredItem, cell.coloredItemTargetColors = draft.SomeColours(); }},
    {"bottles", [](CellData& cell, Draft& draft) { cell.fruit = Piece::ColorBottle, cell.bottleCapacity = draft.chance.Between(2, 8), cell.bottleTargetColors = draft.SomeColours(); }},
    {"flowerbeds", [](CellData& cell, Draft& draft) { cell.isFruitBox = true, cell.fruit = draft.Wanted(); }},
    {"drills", [](CellData& cell, Draft& draft) { cell.fruit = Piece::BidirectionalDrill, PutMachine(cell, draft); }},
    {"mowers", [](CellData& cell, Draft& draft) { cell.id = Piece::Lawnmower, PutMachine(cell, draft); }},
    {"snowflakes", [](CellData& cell, Draft&) { cell.fruit = Piece::Snowflake; }},
    {"toy boxes", [](CellData& cell, Draft& draft) { cell.id = Piece::ToyBox, cell.toyInside = draft.chance.Below(3) > 0, cell.toyBoxPowerLevel = draft.chance.Below(3); }},
    {"hearts", [](CellData& cell, Draft& draft) { cell.id = Piece::HeartBox, cell.hp = draft.chance.Between(1, 4); }},
    {"balls", [](CellData& cell, Draft& draft) { cell.id = Piece::ColorBall, cell.colorBallColor = draft.Drunk(); }},
    {"eggs", [](CellData& cell, Draft& draft) { cell.id = Piece::EasterEgg, cell.fruit = draft.Drunk(); }},
    {"ice bombs", [](CellData& cell, Draft& draft) { cell.id = Piece::IceBomb, cell.hp = draft.chance.Between(1, 4), cell.IceBombMoveDelay = draft.chance.Between(1, 8); }},
    {"riddle chests", PutRiddle},
    {"fireworks", [](CellData& cell, Draft& draft) { cell.id = Piece::GsChipType::Firework, cell.cornColor = draft.Drunk(); }},
    {"dragons", [](CellData& cell, Draft& draft) { cell.id = Piece::DragonRocket, cell.fruit = draft.Drunk(); }},
    {"bombs", [](CellData& cell, Draft& draft) { cell.bombPower = draft.chance.Between(1, 5); }},
    {"rainbows", [](CellData& cell, Draft&) { cell.bombPower = 5; }},
    {"swap rockets", [](CellData& cell, Draft&) { cell.bombPower = Piece::SwapRocket; }},
    {"walls", [](CellData& cell, Draft& draft) { (draft.chance.Below(2) ? cell.borderLeft : cell.borderDown) = true; }},
    {"ponds", [](CellData& cell, Draft& draft) { cell.water = true, cell.whole = draft.chance.Below(3) > 0; }},
};

static void LayBelt(Draft& draft) {
    const int number = draft.chance.Between(1, 100), y = draft.chance.Below(draft.Height() - 2), length = draft.chance.Between(2, draft.Width() + 1);
    const bool isRing = draft.chance.Below(2) > 0;
    int place = 0;
    auto lay = [&](int x, int row) {
        CellData& cell = draft.At(x, row);
        cell = {.exists = true, .birth = cell.birth};
        cell.streamNum = number, cell.streamLenght = ++place;
    };
    for (int x = 0; x < length; ++x) lay(x, y);
    for (int x = length - 1; x >= 0 && isRing; --x) lay(x, y + 1);
}

static void LayPortal(Draft& draft) {
    const int number = draft.chance.Between(1, 100), x = draft.chance.Below(draft.Width()), y = draft.chance.Between(1, draft.Height() - 2);
    CellData& exit = draft.At(x, y);
    exit = {.exists = true};
    exit.rabbitHole = number;
    exit.borderUpper = true;
    draft.At(draft.chance.Below(draft.Width()), draft.chance.Below(draft.Height() - 1)).rabbitHole = -number;
}

static void LayLizards(Draft& draft) {
    const int holes = draft.chance.Between(1, 4);
    for (int i = 0; i < holes; ++i) draft.At(draft.chance.Below(draft.Width()), 0) = {.exists = true, .lizardColor = -1, .lizardBirth = true};
    draft.made.field.lizardSettings = {.bornMovesCount = draft.chance.Below(4), .reBornMovesCount = draft.chance.Below(4), .lizardLevelTarget = holes + draft.chance.Below(5), .maxOnField = draft.chance.Between(1, 4)};
}

static void LayTravellers(Draft& draft) {
    for (int x = 0; x < draft.Width(); ++x) draft.At(x, 0).collector = true;
    const int kind = draft.chance.Below(3), count = draft.chance.Between(1, 4);
    const int id = kind == 0 ? Piece::GsChipType::Juice : kind == 1 ? static_cast<int>(Piece::IceMushroom)
                                                                    : static_cast<int>(Piece::SantaHat);
    for (int i = 0; i < count; ++i) {
        CellData& cell = draft.At(draft.chance.Below(draft.Width()), draft.chance.Between(2, draft.Height()));
        cell = {.exists = true, .birth = cell.birth};
        (id == Piece::SantaHat ? cell.fruit : cell.id) = id;
    }
    if (id == Piece::SantaHat) draft.made.field.collectibleItems.push_back({true, id, 5, 3, count + 2});
    else draft.made.field.jam = {id, 8, 3, count + draft.chance.Below(3)};
}

static void LayPanther(Draft& draft) {
    const int y = draft.chance.Below(draft.Height() - 2), length = draft.chance.Between(2, draft.Width());
    for (int x = 0; x <= length; ++x) {
        CellData& cell = draft.At(x, y);
        cell = {.exists = true, .id = x == 0 ? static_cast<int>(Piece::Panther) : -1};
        cell.MoveDirection = x == length ? 0 : 3;
        cell.PantherTarget = x == length || (x > 0 && draft.chance.Below(4) == 0);
        cell.locks = x > 0 && draft.chance.Below(3) == 0;
    }
}

static void LayLargeThing(Draft& draft) {
    const bool isPumpkin = draft.chance.Below(2) > 0;
    const int width = draft.chance.Between(1, 4), height = draft.chance.Between(1, 4);
    const int left = draft.chance.Below(draft.Width() - width), top = draft.chance.Between(height - 1, draft.Height() - 1);
    for (int x = left; x < left + width; ++x)
        for (int y = top; y > top - height; --y) draft.At(x, y) = {.exists = true, .fruit = Piece::NoChip};
    CellData& cell = draft.At(left, top);
    cell.width = width, cell.height = height;
    if (isPumpkin) cell.id = Piece::Pumpkin, cell.pumpkinCapacity = draft.chance.Between(2, 10);
    else cell.fruit = Piece::MultiSlotBlock, cell.boxLevel = draft.chance.Between(1, 4);
}

static void LayPhotos(Draft& draft) {
    for (int i = 0; i < 3; ++i) {
        const int type = draft.chance.Below(2), x = 3 * (i % 2) + draft.chance.Below(2), y = 2 * i;
        draft.made.field.photoFragments.push_back({x, y, type});
        draft.At(x, y).leaf = draft.At(x + (type == 0), y + type).leaf = 1;
    }
}

static void LayExtras(Draft& draft) {
    draft.made.field.nuts = {draft.chance.Below(2) > 0, 8, 4, draft.chance.Below(3)};
    draft.made.field.cornSettings = {6, 3};
    draft.made.field.collectibleItems.push_back({false, Piece::DragonRocket, 4, 2, 10});
}

static constexpr Laid kLaid[] = {
    {"a belt", LayBelt},
    {"a second belt", LayBelt},
    {"a portal", LayPortal},
    {"a second portal", LayPortal},
    {"lizards", LayLizards},
    {"travellers", LayTravellers},
    {"a panther", LayPanther},
    {"something large", LayLargeThing},
    {"photos", LayPhotos},
    {"acorns, fireworks and dragons that come in", LayExtras}};

// --- drawing

void Draft::DrawShape() {
    const int width = chance.Between(6, 10), height = chance.Between(6, 10);
    made.field.lines.assign(static_cast<size_t>(height), {std::vector<CellData>(static_cast<size_t>(width), {.exists = true})});
    for (int x = 0; x < width; ++x) At(x, height - 1).birth = true;
    for (int holes = chance.Below(6); holes > 0; --holes) At(chance.Below(width), chance.Below(height - 1)).exists = false;
    made.field.chipset = static_cast<ChipsetVersion>(chance.Below(3));
}

void Draft::DrawFruit() {
    std::vector<int> kinds{0, 1, 2, 3, 4, 5, 10};
    for (int left = chance.Between(4, 7); left > 0; --left) {
        auto kind = kinds.begin() + chance.Below(static_cast<int>(kinds.size()));
        made.field.fruits.push_back({*kind, chance.Between(50, 201)});
        kinds.erase(kind);
    }
}

void Draft::DrawPieces() {
    auto note = [&](const char* name) { made.pieces += (made.pieces.empty() ? "" : ", ") + std::string(name); };
    for (int kinds = chance.Between(4, 9); kinds > 0; --kinds) {
        const Scattered& kind = kScattered[chance.Below(static_cast<int>(std::size(kScattered)))];
        note(kind.name);
        for (int count = chance.Between(2, 9); count > 0; --count)
            if (CellData& cell = Anywhere(); cell.exists) kind.put(cell, *this);
    }
    for (const Laid& thing : kLaid)
        if (chance.Below(5) == 0) {
            note(thing.name);
            thing.lay(*this);
        }
}

// What stands there is what the level asks for: honey and the like by themselves, then the wanted fruit, then pieces.
void Draft::NameGoals() {
    FieldData& level = made.field;
    const LevelCheck check(level, &made.row);
    level.yogurt.count = check.Count([](const CellData& cell) { return cell.yogurt > 0; });
    level.goal1 = {Wanted(), 25};
    level.goal2 = level.goal3 = {};
    int free = 2 - (level.yogurt.count > 0) - (level.jam.total > 0) - (level.lizardSettings.maxOnField > 0) - !level.photoFragments.empty() - (level.CountGroundCoins() > 0);
    free -= static_cast<int>(std::ranges::count_if(level.collectibleItems, &CollectibleItem::collectible));
    auto ask = [&](int id, int count) {
        if (count > 0 && free-- > 0) (level.goal2.count > 0 ? level.goal3 : level.goal2) = {id, count};
    };
    ask(Piece::Grass, check.Count([](const CellData& cell) { return cell.leaf > 0; }));
    ask(Piece::Block, check.Count(LevelCheck::HasCrate));
    ask(Piece::Stone, check.Count(LevelCheck::HasStone));
    for (int id : {Piece::Panther, Piece::Lawnmower, Piece::ToyBox, Piece::HeartBox, Piece::ColorBall, Piece::EasterEgg, Piece::ColoredItem})
        ask(id, check.Count([id](const CellData& cell) { return id == Piece::Panther ? cell.PantherTarget : cell.id == id && (id != Piece::ToyBox || cell.toyInside); }));
}

void Draft::Clear(int x, int y) {
    CellData& cell = At(x, y);
    cell = {.exists = true, .birth = cell.birth, .collector = cell.collector};
}

// False where it does not help: the level is drawn anew then.
bool Draft::TakeAway(const LevelMistake& mistake) {
    int x = 0, y = 0;
    if (std::sscanf(mistake.place.c_str(), "cell %d %d", &x, &y) != 2) return false;
    Clear(x, y);
    const bool isShutOff = mistake.reason.starts_with("no new fruit") || mistake.reason.starts_with("from here no way");
    for (int side = std::max(x - 1, 0); side <= std::min(x + 1, Width() - 1) && isShutOff; ++side)
        for (int above = 0; above < Height(); ++above) Clear(side, above);
    return true;
}

bool Draft::Draw() {
    made = {};
    made.row = {.steps = chance.Between(14, 31), .capacity = 60, .coins = 20};
    if (chance.Below(8) == 0) made.row.steps = 0, made.row.time = 60;
    DrawShape();
    DrawFruit();
    DrawPieces();
    constexpr int kMostMendings = 30;
    for (int i = 0; i < kMostMendings; ++i) {
        NameGoals();
        const std::vector<LevelMistake> mistakes = FindMistakes(made.field, &made.row);
        if (mistakes.empty()) return true;
        if (!std::ranges::all_of(mistakes, [this](const LevelMistake& mistake) { return TakeAway(mistake); })) return false;
    }
    return false;
}

RandomLevel RandomLevel::Make(int number) {
    Draft draft(number);
    constexpr int kMostTries = 1000;
    for (int i = 0; i < kMostTries; ++i)
        if (draft.Draw()) return std::move(draft.made);
    throw std::runtime_error(fmt::format("the random level {} keeps no rules", number));
}
