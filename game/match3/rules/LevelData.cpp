/*
 * Describes the data of a level, so that it can be read by name, and turns boards drawn as text
 * into cells. Once a FieldData has been read, ReadRows goes through its rows one character at a
 * time: the level's own signs are looked up first, then CellOf supplies the built-in meaning. The
 * result lands in lines, the same place that boards stored cell by cell use, so GetCell needs to
 * know only one form.
 */
#include "game/match3/rules/LevelData.h"

#include <algorithm>
#include <cstring>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

// The strings are the names used in the data, apart from the C++ names. Changing one cuts off
// levels that were written with it.
DESCRIBE(Side) {
    type.Value("Null", Side::Null);
    type.Value("Top", Side::Top);
    type.Value("Bottom", Side::Bottom);
    type.Value("Right", Side::Right);
    type.Value("Left", Side::Left);
    type.Value("TopRight", Side::TopRight);
    type.Value("TopLeft", Side::TopLeft);
    type.Value("BottomRight", Side::BottomRight);
    type.Value("BottomLeft", Side::BottomLeft);
}
DESCRIBE(ChipsetVersion) {
    type.Value("Default", ChipsetVersion::Default);
    type.Value("DefaultUpgrade", ChipsetVersion::DefaultUpgrade);
    type.Value("CountWeight", ChipsetVersion::CountWeight);
}
DESCRIBE(RiddleBoxItems) {
    type.Field("itemId", &RiddleBoxItems::itemId);
    type.Field("weight", &RiddleBoxItems::weight);
}
// A new member of CellData needs a line here as well, or the reader does not know it and the cell
// keeps its default. The names must match the data letter by letter, "streamLenght" and
// "streamCel" included.
DESCRIBE(CellData) {
    type.Field("exists", &CellData::exists);
    type.Field("birth", &CellData::birth);
    type.Field("collector", &CellData::collector);
    type.Field("isFruitBox", &CellData::isFruitBox);
    type.Field("isChipsFountainWell", &CellData::isChipsFountainWell);
    type.Field("id", &CellData::id);
    type.Field("fruit", &CellData::fruit);
    type.Field("locks", &CellData::locks);
    type.Field("blockFull", &CellData::blockFull);
    type.Field("oldBlockFull", &CellData::oldBlockFull);
    type.Field("boxLevel", &CellData::boxLevel);
    type.Field("colorBlock", &CellData::colorBlock);
    type.Field("ice", &CellData::ice);
    type.Field("countFreeMoves", &CellData::countFreeMoves);
    type.Field("borderLeft", &CellData::borderLeft);
    type.Field("borderRight", &CellData::borderRight);
    type.Field("borderUpper", &CellData::borderUpper);
    type.Field("borderDown", &CellData::borderDown);
    type.Field("streamNum", &CellData::streamNum);
    type.Field("streamLenght", &CellData::streamLenght);
    type.Field("streamCel", &CellData::streamCel);
    type.Field("rabbitHole", &CellData::rabbitHole);
    type.Field("mud", &CellData::mud);
    type.Field("coins", &CellData::coins);
    type.Field("oldMud", &CellData::oldMud);
    type.Field("rock", &CellData::rock);
    type.Field("oldRock", &CellData::oldRock);
    type.Field("leaf", &CellData::leaf);
    type.Field("water", &CellData::water);
    type.Field("whole", &CellData::whole);
    type.Field("bombPower", &CellData::bombPower);
    type.Field("yogurt", &CellData::yogurt);
    type.Field("ladyBug", &CellData::ladyBug);
    type.Field("lizardColor", &CellData::lizardColor);
    type.Field("lizardBirth", &CellData::lizardBirth);
    type.Field("lizardExtBirth", &CellData::lizardExtBirth);
    type.Field("cornColor", &CellData::cornColor);
    type.Field("lawnmowerDirection", &CellData::lawnmowerDirection);
    type.Field("lawnmowerBottleCount", &CellData::lawnmowerBottleCount);
    type.Field("lawnmowerTargetColor", &CellData::lawnmowerTargetColor);
    type.Field("lawnmowerSpeed", &CellData::lawnmowerSpeed);
    type.Field("bottleCapacity", &CellData::bottleCapacity);
    type.Field("bottleTargetColors", &CellData::bottleTargetColors);
    type.Field("destroyExplosionRadius", &CellData::destroyExplosionRadius);
    type.Field("width", &CellData::width);
    type.Field("height", &CellData::height);
    type.Field("pumpkinCapacity", &CellData::pumpkinCapacity);
    type.Field("coloredItemTargetColors", &CellData::coloredItemTargetColors);
    type.Field("riddleBoxSpawnMoves", &CellData::riddleBoxSpawnMoves);
    type.Field("riddleBoxSpawnCount", &CellData::riddleBoxSpawnCount);
    type.Field("colorBallColor", &CellData::colorBallColor);
    type.Field("toyInside", &CellData::toyInside);
    type.Field("toyBoxPowerLevel", &CellData::toyBoxPowerLevel);
    type.Field("hp", &CellData::hp);
    type.Field("IceBombMoveDelay", &CellData::IceBombMoveDelay);
    type.Field("MoveDirection", &CellData::MoveDirection);
    type.Field("PantherTarget", &CellData::PantherTarget);
    type.Field("riddleBoxItems", &CellData::riddleBoxItems);
}
DESCRIBE(CellSign) {
    // Through the base, a sign can set any field described for a cell, so one character may stand
    // for a piece with many settings.
    type.Base<CellData>();
    type.Field("sign", &CellSign::sign);
}
DESCRIBE(LineData) { type.Field("cells", &LineData::cells); }
DESCRIBE(Fruit) {
    type.Field("num", &Fruit::num);
    type.Field("probability", &Fruit::probability);
}
// CollectLevelLogic compares the probability with a roll below 100, and looks at these sides of a
// slot for a piece that some goal is about.
DESCRIBE(RainbowProbability) {
    type.Field("probability", &RainbowProbability::probability);
    type.Field("sides", &RainbowProbability::sides);
}
// CollectLevelLogic takes the jam as present when max, chance or total is not 0, so a level
// without jam leaves all three at 0.
DESCRIBE(Jam) {
    type.Field("jamId", &Jam::jamId);
    type.Field("chance", &Jam::chance);
    type.Field("max", &Jam::max);
    type.Field("total", &Jam::total);
}
DESCRIBE(Nuts) {
    type.Field("ice", &Nuts::ice);
    type.Field("chance", &Nuts::chance);
    type.Field("max", &Nuts::max);
    type.Field("level", &Nuts::level);
}
DESCRIBE(Goal) {
    type.Field("colorId", &Goal::colorId);
    type.Field("count", &Goal::count);
}
DESCRIBE(GoalYogurt) { type.Field("count", &GoalYogurt::count); }
DESCRIBE(LizardSettings) {
    type.Field("bornMovesCount", &LizardSettings::bornMovesCount);
    type.Field("reBornMovesCount", &LizardSettings::reBornMovesCount);
    type.Field("lizardLevelTarget", &LizardSettings::lizardLevelTarget);
    type.Field("maxOnField", &LizardSettings::maxOnField);
}
DESCRIBE(CornSettings) {
    type.Field("chance", &CornSettings::chance);
    type.Field("max", &CornSettings::max);
}
DESCRIBE(Spot) {
    type.Field("x", &Spot::x);
    type.Field("y", &Spot::y);
}
DESCRIBE(PhotoFragment) {
    type.Field("x", &PhotoFragment::x);
    type.Field("y", &PhotoFragment::y);
    type.Field("type", &PhotoFragment::type);
    type.Field("spots", &PhotoFragment::spots);
}
DESCRIBE(CollectibleItem) {
    type.Field("collectible", &CollectibleItem::collectible);
    type.Field("id", &CollectibleItem::id);
    type.Field("chance", &CollectibleItem::chance);
    type.Field("maxOnField", &CollectibleItem::maxOnField);
    type.Field("total", &CollectibleItem::total);
}
DESCRIBE(FieldData) {
    type.Field("chipset", &FieldData::chipset);
    type.Field("LevelId", &FieldData::LevelId);
    type.Field("fixedTasks", &FieldData::fixedTasks);
    type.Field("lines", &FieldData::lines);
    type.Field("fruits", &FieldData::fruits);
    type.Field("rainbowProbability", &FieldData::rainbowProbability);
    type.Field("jam", &FieldData::jam);
    type.Field("nuts", &FieldData::nuts);
    // A level with fewer than three goals leaves the count of the others at 0, and
    // CollectLevelLogic then adds nothing for them.
    type.Field("goal1", &FieldData::goal1);
    type.Field("goal2", &FieldData::goal2);
    type.Field("goal3", &FieldData::goal3);
    type.Field("lizardSettings", &FieldData::lizardSettings);
    type.Field("yogurt", &FieldData::yogurt);
    type.Field("cornSettings", &FieldData::cornSettings);
    type.Field("photoFragments", &FieldData::photoFragments);
    type.Field("collectibleItems", &FieldData::collectibleItems);
    // Rows and signs are only a way to write a board. ReadRows empties both, and what remains is
    // in lines.
    type.Field("rows", &FieldData::rows).NotSaved();
    type.Field("signs", &FieldData::signs).NotSaved();
    // It has to wait until all fields are read: it needs rows and signs together, and LevelId for
    // its error message.
    type.AfterReading(&FieldData::ReadRows);
}
DESCRIBE(LevelData) {
    type.Base<Asset>();
    type.Field("levelData", &LevelData::levelData);
}

// Any column and row may be asked for: a place outside the board gives an empty cell, so callers
// can look at neighbours without checking the edges. The reference points into lines and does not
// outlive a change to them.
const CellData& FieldData::GetCell(int column, int storedRow) const {
    // Static, because a reference to it is returned and must stay valid after the call.
    static const CellData none;
    if (storedRow < 0 || storedRow >= height() || column < 0) return none;
    const LineData& line = lines[static_cast<size_t>(storedRow)];
    // Each line has its own length, so the column is checked against this line and not against a
    // common width.
    return column < line.Count() ? line[column] : none;
}

// Starts from a default cell and changes only what the sign says. A space is a hole, 'v' a cell
// with birth set, and 'C' gives fruit 2 ('C' - 'A'). 'G' does not follow on with 6. A '.' exists
// and keeps the defaults for everything else.
static CellData CellOf(char sign) {
    CellData cell;
    cell.exists = sign != ' ';
    cell.birth = sign == 'v';
    if (sign >= 'A' && sign <= 'F')
        cell.fruit = sign - 'A';   // random chips keep their distance from it
    else if (sign == 'G')
        cell.fruit = 10;   // the drop has a number of its own
    else if (sign == '-')
        cell.fruit = 32;
    return cell;
}

void FieldData::ReadRows() {
    // A board stored as cells has no rows, and its lines stay as they were read.
    if (rows.empty()) return;
    // Where both forms are given, the rows win; without this they would be added below the lines
    // already there.
    lines.clear();
    for (const std::string& row : rows) {
        LineData& line = lines.emplace_back();
        for (char sign : row) {
            // The level's own signs come before the built-in ones, so a level can give 'A' another
            // meaning. If a sign is listed twice, the first counts; one longer than a single
            // character never matches.
            auto own = std::find_if(signs.begin(), signs.end(),
                                    [sign](const CellSign& each) { return each.sign == std::string(1, sign); });
            if (own != signs.end())
                line.cells.push_back(*own);
            else
                line.cells.push_back(CellOf(sign));
            // An unknown sign is only logged. Its cell has already been added, existing and with
            // defaults, so the cells to its right keep their columns.
            if (own == signs.end() && !std::strchr(" .v-ABCDEFG", sign))
                Log::Error("Level {}: nobody knows the sign '{}'", LevelId, sign);
        }
    }
    // With rows empty, a second call returns at once and leaves the finished lines alone.
    rows.clear();
    signs.clear();
}
