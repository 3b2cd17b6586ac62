#include "game/match3/board/LevelData.h"

#include <algorithm>
#include <charconv>
#include <cstring>
#include <sstream>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Xml.h"
#include "game/match3/board/Constants.h"

using Match3Engine::Constants;

// In XML files it is left out while it has the value of a new record.
template <class T, class V>
static void OwnAttribute(TypeBuilder<T>& type, const char* name, V T::*member, const char* xmlName = "") {
    const T plain;
    type.Field(name, member).Attribute(xmlName).Default(Xml::TextOf(CodecOf<V>(), &(plain.*member)));
}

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
    OwnAttribute(type, "itemId", &RiddleBoxItems::itemId);
    OwnAttribute(type, "weight", &RiddleBoxItems::weight);
}
DESCRIBE(CellData) {
    OwnAttribute(type, "exists", &CellData::exists, "cell");
    OwnAttribute(type, "birth", &CellData::birth);
    OwnAttribute(type, "collector", &CellData::collector);
    OwnAttribute(type, "isFruitBox", &CellData::isFruitBox, "fruitBox");
    OwnAttribute(type, "isChipsFountainWell", &CellData::isChipsFountainWell);
    OwnAttribute(type, "id", &CellData::id);
    OwnAttribute(type, "fruit", &CellData::fruit);
    OwnAttribute(type, "locks", &CellData::locks, "rope");
    OwnAttribute(type, "blockFull", &CellData::blockFull);
    OwnAttribute(type, "oldBlockFull", &CellData::oldBlockFull);
    OwnAttribute(type, "boxLevel", &CellData::boxLevel, "box_level");
    OwnAttribute(type, "colorBlock", &CellData::colorBlock, "block");
    OwnAttribute(type, "ice", &CellData::ice);
    OwnAttribute(type, "countFreeMoves", &CellData::countFreeMoves, "addMove");
    OwnAttribute(type, "borderLeft", &CellData::borderLeft, "borderL");
    OwnAttribute(type, "borderRight", &CellData::borderRight, "borderR");
    OwnAttribute(type, "borderUpper", &CellData::borderUpper, "borderU");
    OwnAttribute(type, "borderDown", &CellData::borderDown, "borderD");
    OwnAttribute(type, "streamNum", &CellData::streamNum);
    OwnAttribute(type, "streamLenght", &CellData::streamLenght, "streamLen");
    OwnAttribute(type, "streamCel", &CellData::streamCel);
    OwnAttribute(type, "rabbitHole", &CellData::rabbitHole);
    OwnAttribute(type, "mud", &CellData::mud);
    OwnAttribute(type, "coins", &CellData::coins);
    OwnAttribute(type, "oldMud", &CellData::oldMud);
    OwnAttribute(type, "rock", &CellData::rock);
    OwnAttribute(type, "oldRock", &CellData::oldRock);
    OwnAttribute(type, "leaf", &CellData::leaf);
    OwnAttribute(type, "water", &CellData::water);
    OwnAttribute(type, "whole", &CellData::whole);
    OwnAttribute(type, "bombPower", &CellData::bombPower);
    OwnAttribute(type, "yogurt", &CellData::yogurt);
    OwnAttribute(type, "ladyBug", &CellData::ladyBug);
    OwnAttribute(type, "lizardColor", &CellData::lizardColor, "lizardCol");
    OwnAttribute(type, "lizardBirth", &CellData::lizardBirth);
    OwnAttribute(type, "lizardExtBirth", &CellData::lizardExtBirth);
    OwnAttribute(type, "cornColor", &CellData::cornColor, "cornCol");
    OwnAttribute(type, "lawnmowerDirection", &CellData::lawnmowerDirection);
    OwnAttribute(type, "lawnmowerBottleCount", &CellData::lawnmowerBottleCount);
    OwnAttribute(type, "lawnmowerTargetColor", &CellData::lawnmowerTargetColor);
    OwnAttribute(type, "lawnmowerSpeed", &CellData::lawnmowerSpeed);
    OwnAttribute(type, "bottleCapacity", &CellData::bottleCapacity);
    OwnAttribute(type, "bottleTargetColors", &CellData::bottleTargetColors);
    OwnAttribute(type, "destroyExplosionRadius", &CellData::destroyExplosionRadius);
    OwnAttribute(type, "width", &CellData::width);
    OwnAttribute(type, "height", &CellData::height);
    OwnAttribute(type, "pumpkinCapacity", &CellData::pumpkinCapacity);
    OwnAttribute(type, "coloredItemTargetColors", &CellData::coloredItemTargetColors);
    OwnAttribute(type, "riddleBoxSpawnMoves", &CellData::riddleBoxSpawnMoves);
    OwnAttribute(type, "riddleBoxSpawnCount", &CellData::riddleBoxSpawnCount);
    OwnAttribute(type, "colorBallColor", &CellData::colorBallColor);
    OwnAttribute(type, "toyInside", &CellData::toyInside);
    OwnAttribute(type, "toyBoxPowerLevel", &CellData::toyBoxPowerLevel);
    OwnAttribute(type, "hp", &CellData::hp, "iceBombHP");
    OwnAttribute(type, "IceBombMoveDelay", &CellData::IceBombMoveDelay);
    OwnAttribute(type, "MoveDirection", &CellData::MoveDirection);
    OwnAttribute(type, "PantherTarget", &CellData::PantherTarget);
    type.Field<&CellData::riddleBoxItems>().Items("RiddleBoxItems", true);
}
DESCRIBE(CellSign) {
    type.Base<CellData>();
    type.Field<&CellSign::sign>();
}
DESCRIBE(LineData) { type.Field<&LineData::cells>().Items("Clmn"); }
DESCRIBE(Fruit) {
    type.Field<&Fruit::num>().Attribute("color");
    type.Field<&Fruit::probability>().Attribute("chance");
}
DESCRIBE(RainbowProbability) {
    OwnAttribute(type, "probability", &RainbowProbability::probability);
    type.Field<&RainbowProbability::sides>().Xml("Sides").Items("side", true);
}
DESCRIBE(Jam) {
    OwnAttribute(type, "jamId", &Jam::jamId);
    OwnAttribute(type, "chance", &Jam::chance);
    OwnAttribute(type, "max", &Jam::max, "max_on_field");
    OwnAttribute(type, "total", &Jam::total, "goal");
}
DESCRIBE(Nuts) {
    OwnAttribute(type, "ice", &Nuts::ice);
    OwnAttribute(type, "chance", &Nuts::chance);
    OwnAttribute(type, "max", &Nuts::max, "max_on_field");
    OwnAttribute(type, "level", &Nuts::level);
}
DESCRIBE(Goal) {
    OwnAttribute(type, "colorId", &Goal::colorId, "fruit");
    OwnAttribute(type, "count", &Goal::count, "sum");
}
DESCRIBE(GoalYogurt) { type.Field<&GoalYogurt::count>().NotSaved(); }   // XML files never had it
DESCRIBE(LizardSettings) {
    OwnAttribute(type, "bornMovesCount", &LizardSettings::bornMovesCount, "birth_delay");
    OwnAttribute(type, "reBornMovesCount", &LizardSettings::reBornMovesCount, "rebirth_delay");
    OwnAttribute(type, "lizardLevelTarget", &LizardSettings::lizardLevelTarget, "goal");
    OwnAttribute(type, "maxOnField", &LizardSettings::maxOnField, "max_on_field");
}
DESCRIBE(CornSettings) {
    OwnAttribute(type, "chance", &CornSettings::chance);
    OwnAttribute(type, "max", &CornSettings::max, "max_on_field");
}
DESCRIBE(Spot) {
    OwnAttribute(type, "x", &Spot::x);
    OwnAttribute(type, "y", &Spot::y);
}
DESCRIBE(PhotoFragment) {
    OwnAttribute(type, "x", &PhotoFragment::x);
    OwnAttribute(type, "y", &PhotoFragment::y);
    OwnAttribute(type, "type", &PhotoFragment::type);
    type.Field<&PhotoFragment::spots>().Items("areal");
}
DESCRIBE(CollectibleItem) {
    OwnAttribute(type, "collectible", &CollectibleItem::collectible);
    OwnAttribute(type, "id", &CollectibleItem::id);
    OwnAttribute(type, "chance", &CollectibleItem::chance);
    OwnAttribute(type, "maxOnField", &CollectibleItem::maxOnField);
    OwnAttribute(type, "total", &CollectibleItem::total);
}
DESCRIBE(FieldData) {
    type.Fields<&FieldData::chipset, &FieldData::LevelId, &FieldData::fixedTasks>();
    type.Field<&FieldData::lines>().Items("Row");
    type.Field<&FieldData::fruits>().Xml("Fruits").Items("fruit", true);
    type.Field<&FieldData::rainbowProbability>().Xml("RainbowProbability");
    type.Field<&FieldData::jam>().Xml("Jam");
    type.Field<&FieldData::nuts>().Xml("Nuts");
    type.Field<&FieldData::goal1>().Xml("Goal1");
    type.Field<&FieldData::goal2>().Xml("Goal2");
    type.Field<&FieldData::goal3>().Xml("Goal3");
    type.Field<&FieldData::lizardSettings>().Xml("LizardSettings");
    type.Field<&FieldData::yogurt>().Xml("GoalYogurt");
    type.Field<&FieldData::cornSettings>().Xml("CornSettings");
    type.Field<&FieldData::photoFragments>().Xml("PhotoFragments").Items("photo", true);
    type.Field<&FieldData::collectibleItems>().Items("CollectibleItem");
    type.Field<&FieldData::rows>().NotSaved();
    type.Field<&FieldData::signs>().NotSaved();
    type.AfterReading(&FieldData::ReadRows);
}
DESCRIBE(LevelData) {
    type.Base<Asset>();
    type.Field<&LevelData::levelData>().Xml("Level");
}

const CellData& FieldData::GetCell(int column, int storedRow) const {
    static const CellData none;
    if (storedRow < 0 || storedRow >= height() || column < 0) return none;
    const LineData& line = lines[static_cast<size_t>(storedRow)];
    return column < line.Count() ? line[column] : none;
}

std::vector<int> ReadColourList(const std::string& text) {
    if (text.ends_with(',')) return {};
    std::vector<int> colours;
    std::istringstream list(text);
    for (std::string each; std::getline(list, each, ',');) {
        const char* end = each.data() + each.size();
        if (std::from_chars(each.data(), end, colours.emplace_back()).ptr != end || each.empty()) return {};
    }
    return colours;
}

int Jam::GoalId() const {
    switch (jamId) {
        case Constants::GsChipType::Juice: return Constants::Jam;
        case Constants::IceMushroom: return Constants::IceMushroom;
        default: return Constants::Null;
    }
}

int FieldData::CountGroundCoins() const {
    int coins = 0;
    auto holds = [](const CellData& cell, const char* what) { return cell.oldMud.find(what) != std::string::npos; };
    for (const LineData& line : lines)
        for (const CellData& cell : line.cells)
            coins += (holds(cell, "DOUBLE_DIAMONDS") ? 2 : holds(cell, "DIAMONDS") ? 1
                                                                                   : 0) +
                     std::max(cell.coins, 0);
    return coins;
}

static CellData CellOf(char sign) {
    CellData cell;
    cell.exists = sign != ' ';
    cell.birth = sign == 'v';
    cell.borderRight = sign == '|';
    cell.borderDown = sign == '_';
    if (sign >= 'A' && sign <= 'F') cell.fruit = sign - 'A';   // random chips keep their distance from it
    if (sign >= '0' && sign <= '3') cell.bombPower = sign - '0' + 1;
    switch (sign) {
        case 'G': cell.fruit = Constants::Water; break;
        case '-': cell.fruit = Constants::NoChip; break;
        case '*': cell.bombPower = 5; break;
        case '^': cell.bombPower = Constants::SwapRocket; break;
        default: break;
    }
    return cell;
}

static constexpr const char* kOwnSigns = " .v-ABCDEFG|_0123*^";

void FieldData::ReadRows() {
    if (rows.empty()) return;
    lines.clear();
    std::string strange;
    for (const std::string& row : rows) {
        LineData& line = lines.emplace_back();
        for (char sign : row) {
            auto own = std::find_if(signs.begin(), signs.end(),
                                    [sign](const CellSign& each) { return each.sign == std::string(1, sign); });
            if (own != signs.end())
                line.cells.push_back(*own);
            else
                line.cells.push_back(CellOf(sign));
            if (own == signs.end() && !std::strchr(kOwnSigns, sign) && strange.find(sign) == std::string::npos) strange += sign;
        }
    }
    for (const CellSign& each : signs)
        if (each.sign.size() == 1 && std::strchr(kOwnSigns, each.sign[0])) replacedSigns += each.sign;
    rows.clear();
    signs.clear();
    if (!strange.empty()) throw std::runtime_error("nobody knows the signs '" + strange + "'");   // whoever reads the file names it
}
