// The first chips of a board, and the makers of all chips.

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/ChipBehaviour.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/rules/LevelLogic.h"

using Match3Engine::Constants;
using Generation = Constants::FieldGeneration;

// Blocks that a level names by a number in place of its fruit, with their templates. A new one gets its line here.
static constexpr std::pair<int, std::string_view> kNumberedBlocks[] = {
    {Constants::BidirectionalDrill, Constants::BIDIRECTIONAL_DRILL},
    {Constants::ColorBottle, Constants::COLOR_BOTTLE},
    {Constants::MultiSlotBlock, Constants::MULTY_SLOT_BLOCK},
};

// Gives an empty view for a number outside the table, and IgnoreCell reads that as "not a numbered
// block". The views point at constants, so a caller may keep them.
std::string_view FieldAssistant::FindNumberedBlock(int fruit) {
    const auto* found = std::ranges::find(kNumberedBlocks, fruit, &std::pair<int, std::string_view>::first);
    return found == std::end(kNumberedBlocks) ? "" : found->second;
}

// --- which chip a cell gets

bool FieldAssistant::IgnoreCell(const CellData& cell) {
    // Any one of these is enough to keep the generator away from the cell. Water alone is not:
    // with streamNum 2 this term lets the chip through, with streamNum 0 it stops it.
    return cell.fruit == Constants::NoChip || !FindNumberedBlock(cell.fruit).empty() || cell.rock || cell.mud > 0 || !cell.oldMud.empty() ||
           (cell.water && cell.streamNum == 0) || cell.ladyBug > 0 || cell.isFruitBox;
}

// The level's `id` wins over its `fruit`, and the default value in either means that it is not
// set. With `id` unset, fruit 3 gives 3, while an unset fruit too asks GenerateChips for a random
// draw.
int FieldAssistant::GetChipId(const CellData& cell) {
    if (!cell.exists || IgnoreCell(cell)) return Generation::IGNORE_CHIP_MAP_CONST;
    if (cell.id != Generation::DEFAULT_CHIP_ID) return cell.id;
    return cell.fruit == Generation::DEFAULT_CHIP_ID ? Generation::RANDOM_CHIP_MAP_CONST : cell.fruit;
}
// Gives what neighbours compare with, where GetChipId gives the kind to make. A Firework with
// cornColor 2 gives 2 here, and another cell with a set `id` gives its fruit.
int FieldAssistant::GetChipMatchId(const CellData& cell) {
    if (!cell.exists || IgnoreCell(cell)) return Generation::IGNORE_CHIP_MAP_CONST;
    if (cell.id == Constants::GsChipType::Firework) return cell.cornColor;
    bool random = cell.id == Generation::DEFAULT_CHIP_ID && cell.fruit == Generation::DEFAULT_CHIP_ID;
    return random ? Generation::RANDOM_CHIP_MAP_CONST : cell.fruit;
}

// The map keeps the rows of the level data, so it is indexed by data row and not by the y of a
// slot. GenerateChips converts between the two.
static Grid<int> MapOf(const FieldData& data, int (*value)(const CellData&)) {
    Grid<int> map(data.width(), data.height());
    for (int x = 0; x < map.width; ++x)
        for (int row = 0; row < map.height; ++row) map(x, row) = value(data.GetCell(x, row));
    return map;
}
Grid<int> FieldAssistant::GetPresetMap(const FieldData& data) const { return MapOf(data, GetChipId); }
Grid<int> FieldAssistant::GetMatchMap(const FieldData& data) const { return MapOf(data, GetChipMatchId); }

// Draws until the id differs from all four direct neighbours, which is enough to keep a drawn chip
// from completing a line. With 2 on the left and 4 above, the draws 2, 4, 1 give 1. It reads
// matchMap as it stands, so the caller must write each choice back before the next call.
int FieldAssistant::GetRandomChipId(int x, int dataRow, const Grid<int>& matchMap) const {
    auto isNextTo = [&](int id) {
        // A neighbour beyond the edge counts as -1, so border cells need no case of their own.
        for (auto [dx, dy] : {CellOffset{0, 1}, {0, -1}, {1, 0}, {-1, 0}})
            if (id == (matchMap.Has(x + dx, dataRow + dy) ? matchMap(x + dx, dataRow + dy) : -1)) return true;
        return false;
    };
    int id = 0;
    // The limit matters when the chip set has too few ids to differ from the neighbours. After 31
    // failed draws the last id is used although it equals a neighbour, so a ready match is
    // possible then.
    for (int draw = 0; draw < 31; ++draw)
        if (id = ChipSet::GetRandomChipId(); !isNextTo(id)) return id;
    Log::Warning("<color=red>[Fieldssistant.GetRandomChipId] Prevent infinity loop!</color>");
    return id;
}

void FieldAssistant::GenerateChips() {
    // Both maps cover the whole level before the first draw, so a random cell also avoids preset
    // colours to its right and below, whose chips are not made yet.
    Grid<int> presetMap = GetPresetMap(fieldData), matchMap = GetMatchMap(fieldData);
    for (int x = 0; x < presetMap.width; ++x)
        for (int row = 0; row < presetMap.height; ++row) {
            // Data rows count from the top and board rows from the bottom: with a height of 9, row
            // 0 is y 8 and row 8 is y 0.
            int id = presetMap(x, row), y = presetMap.height - 1 - row;
            if (id == Generation::IGNORE_CHIP_MAP_CONST || !GetSlot(x, y)) continue;
            // The loops run rightwards and down, and a pumpkin spreads the same way from its cell,
            // so its dummies stand here before the turn of the cells they cover. Without the check
            // those slots would get a second chip.
            if (GetSlot(x, y)->GetChip()) continue;   // a pumpkin covers it
            if (id == Generation::RANDOM_CHIP_MAP_CONST) id = GetRandomChipId(x, row, matchMap);
            const bool isRocket = id == Constants::GsChipType::Firework || id == Constants::DragonRocket;
            // Writing the id back lets later draws see it. For a rocket it would wipe out the
            // colour found by GetChipMatchId, and a neighbour could then draw that same colour.
            if (!isRocket) matchMap(x, row) = id;   // they match as the fruit that they wear
            field->chips(x, y) = id;
            CreateChip(id, x, y, fieldData.GetCell(x, row));
        }
}

// The order of the tests is a ranking: an empty chip comes before a lizard, a lizard before a
// bomb, and a bomb before the kind that `id` names. The slot at x, y must exist, because Into and
// AddPowerup use it unchecked.
void FieldAssistant::CreateChip(int id, int x, int y, const CellData& cell) {
    const Vec3 spawn{0, 2, 0};   // from there they fly to their cells
    // Filled by position, so this line relies on the order of the fields in ChipLayers.
    const ChipLayers layers{cell.locks, cell.ice};
    if (id < 0) return;
    if (id == Constants::Empty) return void(GetNewEmptyChip(x, y, spawn));
    if (cell.lizardBirth) return void(GetNewLizard(x, y, spawn, id));
    if (cell.bombPower >= 1) {
        // SwapRocket is a special value of the same field, so it is compared before the ranges,
        // which would turn it into a rainbow or a bomb. Below 5 the power is the radius plus one:
        // 1 gives radius 0 and 4 gives radius 3.
        if (cell.bombPower == Constants::SwapRocket)
            GetNewSwapRocket(x, y, spawn);
        else if (cell.bombPower >= 5)
            GetNewRainbow(x, y, spawn, ChipPlace::InSlot, cell.ice);
        else
            AddPowerup(x, y, cell.bombPower - 1, layers);
        return;
    }
    auto pin = [&](Chip* chip) {   // it stays in its cell
        // Into returns null if the chip was not made or was destroyed while being placed. The slot
        // then keeps its own lock and gravity.
        if (!Into(x, y, chip)) return;
        GetSlot(x, y)->locked = true;
        GetSlot(x, y)->gravity = false;
    };
    switch (id) {
        case 0:
        case 1:
        case 2:
        case 3:
        case 4:
        case 5:
        case Constants::GsChipType::Water: GetNewSimpleChip(x, y, spawn, id, layers); break;
        // Both ids give the same acorn template.
        case Constants::GsChipType::Acorn:
        case Constants::GsChipType::ColorBlock: GetNewAcorn(x, y, spawn, layers); break;
        case Constants::GsChipType::Juice: GetNewJuice(x, y, spawn, cell.locks); break;
        case Constants::GsChipType::Cap: GetNewCap(x, y, spawn, cell.countFreeMoves, layers); break;
        case Constants::GsChipType::Firework: GetNewFirework(x, y, spawn, cell.cornColor); break;
        case Constants::Lawnmower: Into(x, y, GetNewLawnmower(cell, spawn)); break;
        case Constants::ColoredItem: pin(GetNewColoredItem(cell, spawn)); break;
        case Constants::RiddleBox: pin(GetRiddleBox(cell, spawn)); break;
        case Constants::IceMushroom: Into(x, y, GetNewIceMushroom(cell, spawn)); break;
        case Constants::IceChestnut: Into(x, y, GetNewIceChestnut(cell, spawn)); break;
        // PlacePumpkin fills several slots itself, so there is no Into here.
        case Constants::Pumpkin: PlacePumpkin(*GetSlot(x, y), cell); break;
        case Constants::SantaHat: Into(x, y, GetNewSantaHat(cell, spawn)); break;
        case Constants::Snowflake: Into(x, y, GetNewSnowflake(cell, spawn)); break;
        case Constants::ColorBall: Into(x, y, GetNewColorBall(cell, spawn)); break;
        case Constants::ToyBox: Into(x, y, GetNewToyBox(cell, spawn)); break;
        case Constants::DragonRocket: Into(x, y, GetNewDragonRocket(cell.fruit, spawn)); break;
        case Constants::IceBomb: Into(x, y, GetNewIceBomb(cell.hp, cell.IceBombMoveDelay, spawn)); break;
        case Constants::HeartBox: Into(x, y, GetNewHeartBox(cell.hp, spawn)); break;
        case Constants::EasterEgg: Into(x, y, GetNewEasterEgg(cell.fruit, spawn)); break;
        // Unlike the others it starts in its cell and not at the spawn point.
        case Constants::Panther: Into(x, y, GetNewPanther(GetSlot(x, y)->object->Position())); break;
        default: Log::Error("No chip with id: {}", id);
    }
}

// One layer lies on the dummies of a whole rectangle, from this cell to the right and down.
void FieldAssistant::PlacePumpkin(Slot& slot, const CellData& cell) {
    // The whole rectangle is checked before anything is made, so a missing cell leaves no
    // half-laid pumpkin. At 4,7 with width 2 and height 3 it asks for x 4 and 5 with y 7, 6 and 5.
    for (int x = slot.x; x < slot.x + cell.width; ++x)
        for (int y = slot.y; y > slot.y - cell.height; --y)
            if (!GetSlot(x, y))
                return Log::Error("Level {}: the pumpkin at {},{} needs a cell at {},{}", fieldData.LevelId, slot.x,
                                  slot.y, x, y);
    auto* pumpkin = ContentAssistant::main->GetItem<Ability>(Constants::PUMPKIN_CHIP);
    if (!pumpkin) return;
    pumpkin->object->name = Constants::PUMPKIN_CHIP;
    pumpkin->ReadCell(cell);
    // Runs backwards, from the lower right corner to the pumpkin's own cell. AddAbility is called
    // with SetParent::Yes for each dummy, so the last call, the one for the upper left dummy,
    // comes from the cell that the level names.
    for (int x = slot.x + cell.width - 1; x >= slot.x; --x)
        for (int y = slot.y - cell.height + 1; y <= slot.y; ++y) {
            Chip* dummy = MakeChip(Constants::DUMMY_CHIP, GetSlot(x, y)->object->Position());
            if (!dummy) return Destroy(pumpkin->object);
            // The locks are set before Into, so the dummy is already fixed when it enters its slot
            // and WhenPlaced runs.
            dummy->SetLockDestroy(true);
            dummy->SetLockGravity(true);
            dummy->SetLockMatch(true);
            dummy->SetLockReplace(true);
            dummy->SetLockSwap(true);
            dummy->friable = true;
            // All dummies share this one pumpkin object, not copies of it.
            dummy->AddAbility(pumpkin, SetParent::Yes);
            Into(x, y, dummy);
        }
    // Comes after the loop, when all the dummies already hold the pumpkin.
    pumpkin->Initialize();
}

// --- layers

Ability* FieldAssistant::PutLayer(std::string_view templateName, AbilityRoot& root, const CellData& cell) {
    // Reads the cell before the root gets the layer, but does not initialize it. Who calls this
    // instead of AddLayer has to call Initialize, which leaves room for more setup in between.
    auto* layer = ContentAssistant::main->GetItem<Ability>(templateName);
    if (!layer) return nullptr;
    layer->ReadCell(cell);
    root.AddAbility(layer, SetParent::Yes);
    return layer;
}
Ability* FieldAssistant::AddLayer(std::string_view templateName, AbilityRoot& root, const CellData& cell) {
    Ability* layer = PutLayer(templateName, root, cell);
    if (layer) layer->Initialize();
    return layer;
}
void FieldAssistant::RemoveLayer(Ability& layer) {
    // The root lets go of the layer first, so that it does not keep a pointer to a destroyed
    // object.
    if (AbilityRoot* root = layer.GetRoot()) root->RemoveAbility(&layer);
    Destroy(layer.object);
}

// --- makers

Chip* FieldAssistant::MakeChip(std::string_view templateName, Vec3 position, const CellData* cell) {
    // Only makes the chip; putting it into a slot is the work of Into. Without a cell neither the
    // chip nor its behaviours read anything and they keep the values of the template. A null
    // result may be passed on, since Into and WithLayers both accept it.
    auto* chip = ContentAssistant::main->GetItem<Chip>(templateName, position);
    if (!chip) return nullptr;
    chip->object->name = templateName;
    if (!cell) return chip;
    chip->ReadCell(*cell);
    for (ChipBehaviour* behaviour : chip->object->GetAll<ChipBehaviour>()) behaviour->ReadCell(*cell);
    return chip;
}

// A null chip passes straight through, and with Nowhere the chip comes back unplaced and x, y are
// not used. Otherwise the slot must exist.
Chip* FieldAssistant::Into(int x, int y, Chip* chip, ChipPlace place) {
    if (!chip || place == ChipPlace::Nowhere) return chip;
    GetSlot(x, y)->SetChip(chip);
    // Being placed can destroy the chip at once. That is why the null below matters: it keeps
    // WithLayers and other callers from working on a dying chip.
    chip->WhenPlaced();
    return chip->IsDestroing() ? nullptr : chip;
}

Chip* FieldAssistant::WithLayers(Chip* chip, ChipLayers layers) {
    // Layers take their strength from a cell through ReadCell, so a temporary one carries the two
    // powers. A power of 0 adds no layer.
    CellData cell;
    cell.ice = layers.shellPow;
    cell.locks = layers.lockPow;
    if (chip && cell.ice > 0) AddLayer(Constants::ICE_ABILITY, *chip, cell);
    if (chip && cell.locks > 0) AddLayer(Constants::LOCK_ABILITY, *chip, cell);
    return chip;
}

Chip* FieldAssistant::GetNewSimpleChip(int x, int y, Vec3 position, int id, ChipLayers layers, ChipPlace place) {
    // Ids 0 to 5 are themselves the index of the template, while Water and Cap have ids outside
    // that run and take places 6 and 7.
    size_t name = id == Constants::GsChipType::Cap     ? 7
                  : id == Constants::GsChipType::Water ? 6
                                                       : static_cast<size_t>(id);
    Chip* chip = MakeChip(Constants::SimpleChipNames.at(name), position);
    // Replaces the template's name given by MakeChip, so id 3 becomes "Chip_3".
    if (chip) chip->object->name = fmt::format("Chip_{}", id);
    return WithLayers(Into(x, y, chip, place), layers);
}
Chip* FieldAssistant::GetNewAcorn(int x, int y, Vec3 position, ChipLayers layers, ChipPlace place) {
    return WithLayers(Into(x, y, MakeChip(Constants::ACORN, position), place), layers);
}
Chip* FieldAssistant::GetNewJuice(int x, int y, Vec3 position, int lockPow, ChipPlace place) {
    return WithLayers(Into(x, y, MakeChip(Constants::JUICE, position), place), {.lockPow = lockPow});
}
Chip* FieldAssistant::GetNewCap(int x, int y, Vec3 position, int moves, ChipLayers layers, ChipPlace place) {
    // The template reads its moves from a cell, so a temporary one is filled with just that field.
    // The makers below that take plain numbers do the same.
    CellData cell;
    cell.countFreeMoves = moves;
    return WithLayers(Into(x, y, MakeChip(Constants::CAP, position, &cell), place), layers);
}
Chip* FieldAssistant::GetNewFirework(int x, int y, Vec3 position, int id) {
    CellData cell;
    cell.cornColor = id;
    return Into(x, y, MakeChip(Constants::FIREWORK, position, &cell));
}
Chip* FieldAssistant::GetNewEmptyChip(int x, int y, Vec3 position) {
    return Into(x, y, MakeChip(Constants::EMPTY_CHIP, position));
}
Chip* FieldAssistant::GetNewDummyChip(int x, int y, ChipLayers layers) {
    // Here the layers go on before the chip enters its slot, the reverse of the other makers, so
    // they are already there when WhenPlaced runs.
    return Into(x, y, WithLayers(MakeChip(Constants::DUMMY_CHIP, GetSlot(x, y)->object->Position()), layers));
}
Chip* FieldAssistant::GetNewLizard(int x, int y, Vec3 position, int id) {
    // The id is part of the template's name, so each id used with lizardBirth needs a lizard
    // template of its own.
    return Into(x, y, MakeChip(fmt::format("{}{}", Constants::LIZARD, id), position));
}

Chip* FieldAssistant::GetNewBombByRadius(Vec3 position, int radius) {
    // A wrong radius is logged but still gives a bomb: -1 becomes 0, and anything too large
    // becomes the maximum.
    if (radius < 0 || radius > Constants::BOMB_MAX_RADIUS) Log::Error("Invalid bomb radius: {}", radius);
    return MakeChip(Constants::BombNames[static_cast<size_t>(std::clamp(radius, 0, Constants::BOMB_MAX_RADIUS))],
                    position);
}
Chip* FieldAssistant::GetNewBombByRadius(int x, int y, Vec3 position, int radius, ChipLayers layers) {
    return WithLayers(Into(x, y, GetNewBombByRadius(position, radius)), layers);
}
Chip* FieldAssistant::GetNewSwapRocket(int x, int y, Vec3 position) {
    return Into(x, y, MakeChip(Constants::SWAPROCKET, position));
}
Chip* FieldAssistant::GetNewRainbow(int x, int y, Vec3 position, ChipPlace place, int shellPow) {
    // The rainbow shares the name table of the bombs, at index 4. This agrees with CreateChip,
    // where a bombPower of 5 is the first that means a rainbow.
    return WithLayers(Into(x, y, MakeChip(Constants::BombNames[4], position), place), {.shellPow = shellPow});
}

Chip* FieldAssistant::GetNewIceMushroom(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::ICE_MUSHROOM, position, &cell);
}
Chip* FieldAssistant::GetNewSantaHat(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::SANTA_HAT, position, &cell);
}
Chip* FieldAssistant::GetNewSnowflake(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::SNOWFLAKE, position, &cell);
}
Chip* FieldAssistant::GetNewColorBall(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::COLOR_BALL, position, &cell);
}
Chip* FieldAssistant::GetNewToyBox(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::TOY_BOX, position, &cell);
}
Chip* FieldAssistant::GetNewLawnmower(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::LAWNMOWER, position, &cell);
}
Chip* FieldAssistant::GetNewColoredItem(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::COLORED_ITEM, position, &cell);
}
Chip* FieldAssistant::GetRiddleBox(const CellData& cell, Vec3 position) {
    return MakeChip(Constants::RIDDLE_BOX, position, &cell);
}
Chip* FieldAssistant::GetNewPanther(Vec3 position) { return MakeChip(Constants::PANTHER, position); }

Chip* FieldAssistant::GetNewIceChestnut(const CellData& cell, Vec3 position) {
    Chip* acorn = MakeChip(Constants::ACORN, position);
    // An ice chestnut is a plain acorn under a layer, and the layer is initialized before the
    // acorn has a slot. If the layer's template is not found, the bare acorn is returned.
    if (acorn) AddLayer(Constants::ICE_CHESTNUT_ABILITY, *acorn, cell);
    return acorn;
}

// These say in a few words what their kinds read from a cell.
Chip* FieldAssistant::GetNewDragonRocket(int colorId, Vec3 position) {
    CellData cell;
    cell.fruit = colorId;
    return MakeChip(Constants::DRAGON_ROCKET, position, &cell);
}
Chip* FieldAssistant::GetNewEasterEgg(int colorId, Vec3 position) {
    CellData cell;
    cell.fruit = colorId;
    return MakeChip(Constants::EASTER_EGG, position, &cell);
}
Chip* FieldAssistant::GetNewIceBomb(int hp, int moveDelay, Vec3 position) {
    CellData cell;
    cell.hp = hp;
    cell.IceBombMoveDelay = moveDelay;
    return MakeChip(Constants::ICE_BOMB, position, &cell);
}
Chip* FieldAssistant::GetNewHeartBox(int hp, Vec3 position) {
    CellData cell;
    cell.hp = hp;
    return MakeChip(Constants::HEART_BOX, position, &cell);
}

// --- while the level runs

Chip* FieldAssistant::GetNewRandomChip(int x, int y, Vec3 position) {
    // Simple chips, acorns, juice and fireworks start at the caller's position, the other kinds
    // directly in their cell. The slot must exist even for the first group, as it is read before
    // the draw.
    Vec3 inCell = GetSlot(x, y)->object->Position();
    int id = ChipSet::GetRandomChipId();
    if (id < 6) return GetNewSimpleChip(x, y, position, id);
    switch (id) {
        case Constants::GsChipType::Acorn: return GetNewAcorn(x, y, position);
        case Constants::GsChipType::Juice: return GetNewJuice(x, y, position);
        case Constants::GsChipType::Water: return GetNewSimpleChip(x, y, position, id);
        case Constants::GsChipType::Firework: return GetNewFirework(x, y, position, ChipSet::GetRandomSimpleChipId());
        // The empty braces stand for a cell with default values, as there is no level data for a
        // chip made during play.
        case Constants::IceMushroom: return Into(x, y, GetNewIceMushroom({}, inCell));
        case Constants::IceChestnut: return Into(x, y, GetNewIceChestnut({}, inCell));
        case Constants::SantaHat: return Into(x, y, GetNewSantaHat({}, inCell));
        case Constants::Snowflake: return Into(x, y, GetNewSnowflake({}, inCell));
        case Constants::DragonRocket: return Into(x, y, GetNewDragonRocket(ChipSet::GetRandomSimpleChipId(), inCell));
        // With no level cell to read, hp is fixed at 2 and the move delay at 3.
        case Constants::IceBomb: return Into(x, y, GetNewIceBomb(2, 3, inCell));
        // An id without a case here gives null and leaves the slot as it was, so a new kind in the
        // chip set needs its own line.
        default: return nullptr;
    }
}

Chip* FieldAssistant::AddPowerup(int x, int y, int radius, ChipLayers layers) {
    Slot* slot = GetSlot(x, y);
    // The old chip is hidden before the bomb takes its slot. When CreateChip calls this the slot
    // is normally still empty, hence the test.
    if (Chip* chip = slot->GetChip()) chip->HideChip();
    return GetNewBombByRadius(x, y, slot->object->Position(), radius, layers);
}

Slot* FieldAssistant::RandomSlotForPowerup(bool simple) {
    return GetRandomSlotToReplaceChip({.simple = simple, .slotCondition = [](const Slot& slot) {
                                           const Chip* chip = slot.GetChip();
                                           // Existing powerups are passed over, so a bonus does
                                           // not replace another one. Without a session logic any
                                           // other chip will do.
                                           return chip && chip->powerup == Chip::PowerupType::None &&
                                                  (!SessionAssistant::logic ||
                                                   SessionAssistant::logic->CanReplaceItem(chip->id));
                                       }});
}
Chip* FieldAssistant::ReplaceRandomChipToPowerup(int radius, bool simple) {
    Slot* slot = RandomSlotForPowerup(simple);
    // Null means that no slot met the condition, and then nothing on the board has changed.
    return slot ? AddPowerup(slot->x, slot->y, radius) : nullptr;
}
Chip* FieldAssistant::ReplaceRandomChipToSwapRocket() {
    Slot* slot = RandomSlotForPowerup(true);
    if (!slot) return nullptr;
    // Needs no null test, because the condition in RandomSlotForPowerup accepts only slots with a
    // chip.
    slot->GetChip()->HideChip();
    return GetNewSwapRocket(slot->x, slot->y, slot->object->Position());
}
Chip* FieldAssistant::ReplaceRandomChipToRainbow() {
    Slot* slot = RandomSlotForPowerup(true);
    if (!slot) return nullptr;
    slot->GetChip()->HideChip();
    return GetNewRainbow(slot->x, slot->y, slot->object->Position());
}
