#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/match3/board/Side.h"

struct RiddleBoxItems {
    int itemId = 0;
    float weight = 0;
};

// One cell of a level and all that stands on it at the start. Text fields are an older way to say the same.
struct CellData {
    bool exists = false;   // there is a cell; water makes one, too
    bool birth = false;    // new chips come in here
    bool collector = false;
    bool isFruitBox = false;   // a flowerbed
    bool isChipsFountainWell = false;
    int id = -1;      // the chip; -1: `fruit` says it
    int fruit = -1;   // the chip, -1: a random one; or which kind of block, flowerbed, egg or rocket
    int locks = 0;    // rope on the chip
    bool blockFull = false;
    std::string oldBlockFull;
    int boxLevel = 0;   // how strong the block is
    int colorBlock = -1;
    int ice = 0;                                                                             // on the chip
    int countFreeMoves = 0;                                                                  // in a cap
    bool borderLeft = false, borderRight = false, borderUpper = false, borderDown = false;   // walls
    int streamNum = 0;      // number of the belt, 0: none
    int streamLenght = 0;   // place on the belt
    bool streamCel = false;
    int rabbitHole = 0;   // portal n leads on from portal -n
    int mud = 0;          // ground, with mud - 1 stones
    int coins = 0;        // in the ground
    std::string oldMud;
    bool rock = false;   // the block is a stone
    std::string oldRock;
    int leaf = 0;   // grass below
    bool water = false;
    bool whole = false;   // chips pass through the water
    int bombPower = 0;    // 1 to 4: a bomb, 41: a swap rocket, others from 5: a rainbow
    int yogurt = 0;       // honey
    int ladyBug = 0;      // berry bush
    int lizardColor = 0;
    bool lizardBirth = false, lizardExtBirth = false;
    int cornColor = 0;             // of a firework
    int lawnmowerDirection = -1;   // also that of a drill, and so on
    int lawnmowerBottleCount = 0;
    int lawnmowerTargetColor = -1;
    float lawnmowerSpeed = 0;
    int bottleCapacity = -1;
    std::string bottleTargetColors;   // "1,4"
    int destroyExplosionRadius = 0;
    int width = 0, height = 0;   // in cells, of a large block or a pumpkin
    int pumpkinCapacity = -1;
    std::string coloredItemTargetColors;
    int riddleBoxSpawnMoves = 0, riddleBoxSpawnCount = 0;
    int colorBallColor = -1;
    bool toyInside = false;
    int toyBoxPowerLevel = 1;
    int hp = 1;   // of an ice bomb or a heart box
    int IceBombMoveDelay = 1;
    int MoveDirection = -1;   // the panther's path, as a Side
    bool PantherTarget = false;
    std::vector<RiddleBoxItems> riddleBoxItems;
};

// Colours as a cell lists them: "1,4". None when it is written otherwise.
std::vector<int> ReadColourList(const std::string& text);

struct LineData {
    std::vector<CellData> cells;

    int Count() const { return static_cast<int>(cells.size()); }
    CellData& operator[](int index) { return cells.at(static_cast<size_t>(index)); }
    const CellData& operator[](int index) const { return cells.at(static_cast<size_t>(index)); }
};

// A kind of chip that comes into the level, and how often.
struct Fruit {
    int num = 0, probability = 0;
};
struct RainbowProbability {
    float probability = 0;
    std::vector<Side> sides;
};
struct Jam {
    int jamId = 7;   // 7: juice, 1003: ice mushrooms
    int chance = 0, max = 0, total = 0;

    int GoalId() const;   // what they count as, -1 for others
};
struct Nuts {
    bool ice = false;
    int chance = 0, max = 0, level = 0;
};
struct Goal {
    int colorId = 0, count = 0;   // none while the count is 0
};
struct GoalYogurt {
    int count = 0;
};
struct LizardSettings {
    int bornMovesCount = 0, reBornMovesCount = 0, lizardLevelTarget = 0, maxOnField = 0;
};
struct CornSettings {
    int chance = 0, max = 0;
};
struct Spot {
    int x = 0, y = 0;
};
// A hidden picture under the grass; its place is that of the board, whose row 0 is the bottom.
struct PhotoFragment {
    int x = 0, y = 0;
    int type = 0;   // odd: upright, even: lying; half of it is the size; below 0: none
    std::vector<Spot> spots;
};
struct CollectibleItem {
    bool collectible = false;   // it is a goal
    int id = -1, chance = 0, maxOnField = 0, total = 0;
};

// What a sign in the picture of a level stands for.
struct CellSign : CellData {
    std::string sign;
    CellSign() { exists = true; }
};

enum class ChipsetVersion { Default, DefaultUpgrade, CountWeight };

// The board of a level at its start, its goals, and what comes in later. Rows run from the top down.
struct FieldData {
    ChipsetVersion chipset = ChipsetVersion::Default;
    std::string LevelId;
    bool fixedTasks = false;
    std::vector<LineData> lines;
    std::vector<Fruit> fruits;
    RainbowProbability rainbowProbability;
    Jam jam;
    Nuts nuts;
    Goal goal1, goal2, goal3;
    LizardSettings lizardSettings;
    GoalYogurt yogurt;
    CornSettings cornSettings;
    std::vector<PhotoFragment> photoFragments;
    std::vector<CollectibleItem> collectibleItems;

    int width() const { return lines.empty() ? 0 : lines.front().Count(); }
    int height() const { return static_cast<int>(lines.size()); }
    int chipCount() const { return static_cast<int>(fruits.size()); }   // spare
    const CellData& GetCell(int column, int storedRow) const;   // beyond the data there is a cell without a slot
    int CountGroundCoins() const;

    // Level files draw the board: a sign for each cell, the top row first. The file may add signs of its own.
    //   space  no cell            A to G  a fruit, by its colour      -  a cell without a chip
    //   .      a random chip      v       the same, and new ones come in here
    //   |      with a wall to the right of it, _ with one below
    //   0 to 3 a bomb of that radius, * a rainbow, ^ a swap rocket
    std::vector<std::string> rows;
    std::vector<CellSign> signs;
    std::string replacedSigns;   // those above that the file gave another meaning; a level should not
    void ReadRows();             // into `lines`
};

// One level, "st" and three digits.
class LevelData : public Asset {
 public:
    FieldData levelData;

    static constexpr const char* GROUND_WITH_BOMB = "GROUND_WITH_BOMB";
    static constexpr const char* GROUND_WITH_FIRECRACKER = "GROUND_WITH_FIRECRACKER";
    static constexpr const char* BOX_EMPTY = "BOX_EMPTY";
    static constexpr const char* STONE_EMPTY = "STONE_EMPTY";
};
