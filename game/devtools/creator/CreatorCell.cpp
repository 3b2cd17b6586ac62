/*
 * Carries what the creator shows of a cell over into the level's data. Write compares the cell
 * with its look at loading and touches only groups of fields in which something differs; without
 * an earlier look it writes them all. Blocks and earth have helpers of their own, because one
 * shown state is spread over several fields of the file.
 */
#include "game/devtools/creator/CreatorCell.h"

#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"

using Match3Engine::Constants;

void CreatorCell::Write(CellData& cell, const CreatorCell* before) const {
    // Walls count in this comparison although they are not written here, so a change of walls
    // alone also goes on to the tests below.
    if (before && *this == *before) return;
    auto changed = [&](auto... fields) { return !before || (... || (this->*fields != before->*fields)); };
    using Cell = CreatorCell;

    if (changed(&Cell::exists, &Cell::water)) cell.exists = exists;
    if (changed(&Cell::birth)) cell.birth = birth;
    if (changed(&Cell::water) && belt < 1 && lineId < 1) cell.water = water;
    if (changed(&Cell::belt, &Cell::lineId, &Cell::lineStep, &Cell::lineLocked)) {
        const bool isOnLine = belt >= 1 && lineId >= 1;
        cell.streamCel = isOnLine && lineLocked;
        cell.streamNum = isOnLine ? lineId : 0;
        cell.streamLenght = isOnLine ? lineStep : 0;
    }
    if (changed(&Cell::collector)) cell.collector = collector;
    if (changed(&Cell::block, &Cell::stone)) WriteBlock(cell);
    if (changed(&Cell::ground, &Cell::groundBomb, &Cell::groundStones, &Cell::groundDiamonds)) WriteGround(cell);
    if (changed(&Cell::well)) cell.isChipsFountainWell = well;
    if (changed(&Cell::flowerbed)) cell.isFruitBox = flowerbed;
    if (changed(&Cell::honey)) cell.yogurt = honey;
    // A count left over from a cap does not survive its change into another chip.
    if (changed(&Cell::color, &Cell::moves)) cell.countFreeMoves = color == Constants::GsChipType::Cap && moves > 0 ? moves : 0;

    // A colour remembered without a lizard is no change. Fruit holds the lizard's colour while
    // there is one and gets the chip's colour back when it goes. This stands after WriteBlock,
    // which may reset fruit, so that the value written here is the one that stays.
    if (lizard ? changed(&Cell::lizard, &Cell::lizardColor, &Cell::lizardPlus) : changed(&Cell::lizard)) {
        cell.lizardBirth = lizard;
        cell.lizardColor = lizard ? -1 : 0;
        cell.lizardExtBirth = lizard && lizardPlus;
        cell.fruit = lizard ? lizardColor : color;
        cell.id = -1;
    } else if (changed(&Cell::color)) {
        cell.fruit = color;
        cell.id = -1;   // another way to name the chip, which would go before
    } else if (converted) {
        // The colour is the same in both looks, but the file names another chip. Since something
        // else in the cell was edited, the chip that was shown is now written.
        cell.fruit = color;
    }
    if (changed(&Cell::portal)) cell.rabbitHole = portal;
    if (changed(&Cell::grass)) cell.leaf = grass;
    if (changed(&Cell::bombPower)) cell.bombPower = bombPower;
}

// Older and newer files say it in different fields. Both are written, so that nothing of what was there stays.
void CreatorCell::WriteBlock(CellData& cell) const {
    // A flowerbed or a well takes precedence: with either of them the block fields are written as
    // empty.
    const bool isThere = block != 0 && !flowerbed && !well;
    cell.oldRock = isThere && stone ? LevelData::STONE_EMPTY : "";
    cell.oldBlockFull = isThere ? LevelData::BOX_EMPTY : "";
    cell.rock = isThere && stone;
    cell.blockFull = isThere;
    cell.boxLevel = isThere ? block : 0;
    // Only when no block is left and fruit still names a numbered one do the size and the mower's
    // settings return to their defaults.
    if (isThere || FieldAssistant::FindNumberedBlock(cell.fruit).empty()) return;
    const CellData plain;   // its machine went with the block
    cell.fruit = plain.fruit;
    cell.width = plain.width;
    cell.height = plain.height;
    cell.lawnmowerDirection = plain.lawnmowerDirection;
    cell.lawnmowerBottleCount = plain.lawnmowerBottleCount;
    cell.lawnmowerTargetColor = plain.lawnmowerTargetColor;
    cell.lawnmowerSpeed = plain.lawnmowerSpeed;
}

// The text alone could not tell earth without stones from earth with one: the number does.
void CreatorCell::WriteGround(CellData& cell) const {
    cell.oldMud = GroundText();
    // No earth is 0, earth without stones 1, earth with two stones 3.
    cell.mud = ground ? groundStones + 1 : 0;
    cell.coins = 0;   // the text has them
}

const char* CreatorCell::GroundText() const {
    if (!ground) return "";
    // A bomb hides stones and diamonds in the text.
    if (groundBomb) return LevelData::GROUND_WITH_BOMB;
    // By stones and diamonds.
    static const char* const texts[3][3] = {
        {"GROUND_EMPTY", "GROUND_WITH_DIAMONDS", "GROUND_WITH_DOUBLE_DIAMONDS"},
        {"GROUND_WITH_STONES", "GROUND_WITH_STONES_AND_DIAMONDS", "GROUND_WITH_STONES_AND_DOUBLE_DIAMONDS"},
        {"GROUND_WITH_DOUBLE_STONES", "GROUND_WITH_DOUBLE_STONES_AND_DIAMONDS", "GROUND_WITH_DOUBLE_STONES_AND_DOUBLE_DIAMONDS"}};
    // Both counts are held within 0 to 2, the size of the table: five stones and one diamond use
    // row 2, column 1.
    const int stones = groundStones < 0 ? 0 : groundStones > 2 ? 2
                                                               : groundStones;
    const int diamonds = groundDiamonds < 0 ? 0 : groundDiamonds > 2 ? 2
                                                                     : groundDiamonds;
    return texts[stones][diamonds];
}
