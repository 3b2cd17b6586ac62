/*
 * Builds a level editor's board from level data and writes the edits back by comparison.
 * ClearLevel and LoadLevel replace fieldData and the plan in field, run Generate methods and end
 * in Show, where Remember takes a snapshot of the cells. Brushes then change a cell's CreatorSlot
 * and the grids of field, not the snapshot. SaveLevel calls UpdateFieldData, which looks at the
 * cells again, hands new and old state to CreatorCell::Write and takes a new snapshot. The order
 * of the Generate calls matters, as later ones ask what earlier ones have put into a cell.
 */
#include "game/devtools/creator/CreatorFieldAssistant.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/devtools/creator/CreatorItem.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotGenerator.h"
#include "game/match3/board/SlotGravity.h"
#include "game/match3/levels/LevelLoadController.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Cap.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/Stone.h"
#include "game/match3/pieces/Water.h"
#include "game/match3/pieces/ground/Ground.h"
#include "game/match3/pieces/lizard/LizardHole.h"
#include "game/match3/view/FieldCamera.h"

using Match3Engine::Constants;

DESCRIBE(CreatorFieldAssistant) {
    type.Base<FieldAssistant>();
    type.Fields<&CreatorFieldAssistant::Ischanged, &CreatorFieldAssistant::portalsKey>();
}

// CreatorSlot finds the board through this main, so it has to be set before GenerateSlots makes
// the first cell.
void CreatorFieldAssistant::WhenCreated() {
    FieldAssistant::WhenCreated();
    main = this;
}
void CreatorFieldAssistant::WhenStarted() {
    if (FieldCamera* camera = FieldCamera::Instance()) camera->onFitted.Add(this, &CreatorFieldAssistant::FitBetweenPanels);
    if (currentLevel == -1) ClearLevel();   // else the window loads it
}

// The panels keep their part of the width, so on a narrow screen the board is drawn smaller.
void CreatorFieldAssistant::FitBetweenPanels() {
    // Size times aspect is half the width in view, and that must not drop below 7.9. With an
    // aspect of 1.6, a size of 4.5 grows to about 4.94, while 6 stays.
    constexpr float kHalfDesk = 7.9f;
    Camera& camera = *FieldCamera::Instance()->Camera();
    camera.size = std::max(camera.size, kHalfDesk / camera.Aspect());
}

// Null outside the grid and where no slot was made, so a caller that is not sure of its place has
// to test the result.
CreatorSlot* CreatorFieldAssistant::CellOf(int x, int y) const {
    Slot* slot = slots.Has(x, y) ? slots(x, y).Get() : nullptr;
    return slot ? slot->Get<CreatorSlot>() : nullptr;
}
CellData& CreatorFieldAssistant::DataOf(int x, int y) {
    return fieldData.lines.at(static_cast<size_t>(fieldData.height() - 1 - y))[x];
}

// visit(cell, data): column by column, from the bottom up.
template <class Visit>
void CreatorFieldAssistant::EachCreatorCell(Visit&& visit) {
    for (int x = 0; x < field->width; ++x)
        for (int y = 0; y < field->height; ++y)
            if (CreatorSlot* cell = CellOf(x, y)) visit(*cell, CellAt(x, y));
}

// --- a level comes

void CreatorFieldAssistant::ClearLevel() {
    constexpr int kWidth = 11, kHeight = 9;
    RemoveFieldImmediate();
    field.emplace(kWidth, kHeight);
    fieldData = {};
    CellData cell;
    cell.exists = true;
    fieldData.lines.assign(kHeight, {std::vector<CellData>(kWidth, cell)});
    allGrounds.clear();
    allGnomes.clear();
    allWaters.clear();
    allTransporters.clear();
    transporterLines = Grid<TransportLine>(kWidth, kHeight);
    portalsKey = 0;
    GenerateSlots();
    if (!LevelLoadController::currLevelBalance.Get())
        LevelLoadController::currLevelBalance = std::make_shared<LevelBalance>(LevelBalance{.steps = 30, .capacity = 12, .coins = 60});
    Show();
}

bool CreatorFieldAssistant::LoadLevel(int levelNumber) {
    // The current balance is kept so that it can be put back when the level cannot be read.
    // Nothing of the old board is touched until the data are there.
    auto row = LevelLoadController::currLevelBalance.Get();
    auto loaded = LevelLoadController::GetCreatorFieldData(levelNumber);
    if (!loaded) {
        LevelLoadController::currLevelBalance = row;
        return false;
    }
    RemoveFieldImmediate();
    fieldData = *loaded;
    field.emplace(fieldData.width(), fieldData.height());
    transporterLines = Grid<TransportLine>(field->width, field->height);
    allGrounds.clear();
    GenerateSlots();
    GenerateWater();
    GenerateWalls();
    GenerateTransporters();
    GenerateTransportersLines();
    GenerateJelly();
    GenerateCollectors();
    // Before the chips, because AddChip leaves fruit out of a cell with a flowerbed, and before
    // the boxes, because this step marks whatever block it finds on a slot.
    GenerateFlowerbeds();
    GenerateWells();
    GeneratePortals();
    // Chips and boxes both ask hasGround, so the earth has to lie there before them.
    GenerateGround();
    GenerateChips();
    GenerateGnomes();
    GenerateHoney();
    GenerateLizards();
    GenerateBlocks();
    Show();
    return true;
}

// Line steps are counted before Remember, since Look copies them into the snapshot; counted later,
// an untouched belt would seem changed at the next save.
void CreatorFieldAssistant::Show() {
    CountLineSteps();
    Remember();
    slotFolder->SetLocalPosition({1.5f, 0, 0});   // beside the palette
    OnLoadField->Raise(fieldData);
    Ischanged = false;
    FieldCamera* camera = FieldCamera::Instance();
    if (!camera) return;
    camera->InitField();
    camera->ShowField();
}

// --- its pieces

void CreatorFieldAssistant::GenerateSlots() {
    // Makes a cell for each place of the grid, also outside the level, in three passes: all slots
    // first, then Initialize, then SetExist, which reinitializes the neighbours and so needs them
    // in place.
    slotFolder = NewObject("Slots", object);
    allSlots.clear();
    slots = Grid<Ref<Slot>>(field->width, field->height);
    for (int x = 0; x < field->width; ++x)
        for (int y = 0; y < field->height; ++y) {
            const CellData& data = CellAt(x, y);
            field->slots(x, y) = data.exists || data.water;
            auto* slot = ContentAssistant::main->GetItem<Slot>(Constants::EMPTY_SLOT);
            if (!slot) return;
            slot->x = x;
            slot->y = y;
            slot->object->name = fmt::format("Slot_{}x{}", x, y);
            slot->object->SetParent(slotFolder, Keep::LocalPlace);
            slot->object->SetLocalPosition(PlaceOf(static_cast<float>(x), static_cast<float>(y)));
            slot->HideSelection();
            DestroyNow(slot->Get<SlotGravity>());   // nothing falls while it is drawn
            DestroyNow(slot->Get<SlotGenerator>());
            slots(x, y) = slot;
            allSlots.push_back(slot);
            auto* cell = slot->object->Add<CreatorSlot>();
            cell->isBurnPoint = data.birth;
            cell->exploidType = data.bombPower;
            if (data.birth) cell->CreateBurnPoint();
        }
    for (auto& slot : allSlots) slot->Initialize();
    EachCreatorCell([](CreatorSlot& cell, const CellData& data) { cell.SetExist(data.exists || data.water); });
}

void CreatorFieldAssistant::GenerateWater() {
    FieldAssistant::GenerateWater();
    for (auto& water : allWaters) water->object->Add<CreatorWater>();
}

void CreatorFieldAssistant::GenerateCollectors() {
    FieldAssistant::GenerateCollectors();
    EachCreatorCell([](CreatorSlot& cell, const CellData&) {
        if (Collector* collector = cell.Slot()->GetCollector()) collector->object->Add<CreatorCollector>();
        cell.isExitPoint = cell.Slot()->GetCollector();
    });
}

void CreatorFieldAssistant::GenerateFlowerbeds() {
    FieldAssistant::GenerateFlowerbeds();
    EachCreatorCell([](CreatorSlot& cell, const CellData& data) {
        cell.hasFlowerbed = data.isFruitBox;
        if (Block* flowerbed = cell.Slot()->GetBlock()) flowerbed->object->Add<CreatorBlock>();
    });
}
// Only the flag is set here. Look uses it, like hasFlowerbed, to keep such a cell's entry in
// blocks from counting as a box.
void CreatorFieldAssistant::GenerateWells() {
    EachCreatorCell([](CreatorSlot& cell, const CellData& data) { cell.hasWell = data.isChipsFountainWell; });
}
void CreatorFieldAssistant::GenerateHoney() {
    FieldAssistant::GenerateHoney();
    EachCreatorCell([](CreatorSlot& cell, const CellData& data) { cell.hasOccupant = data.yogurt > 0; });
}

void CreatorFieldAssistant::GeneratePortals() {
    FieldAssistant::GeneratePortals();
    int count = 0;
    EachCreatorCell([&](CreatorSlot& cell, const CellData&) {
        Portal* portal = cell.Slot()->GetPortal();
        if (!portal) return;
        ++count;
        CreatorSlot::ShowPortalId(*portal);
    });
    // Portals come in pairs, so 6 of them give 3; one without a partner is not counted, and 5 give
    // 2.
    portalsKey = count / 2;
}

void CreatorFieldAssistant::GenerateGnomes() {
    FieldAssistant::GenerateGnomes();
    allGnomes.clear();
    for (Gnome* gnome : slotFolder->GetAllBelow<Gnome>()) allGnomes.push_back(gnome);
}

// Earth that can be painted over, in place of that which is played.
void CreatorFieldAssistant::GenerateGround() {
    EachCreatorCell([](CreatorSlot& cell, const CellData& data) {
        if (!cell.exist || (data.oldMud.empty() && data.mud <= 0) || !data.oldRock.empty()) return;
        auto holds = [&](const char* what) { return data.oldMud.find(what) != std::string::npos; };
        cell.hasGroundwithBomb = data.bombPower > 0;
        // DOUBLE_DIAMONDS contains DIAMONDS, so the longer word is tested first. Without either,
        // coins gives the number, a negative one counting as 0. AddGround copies the result into
        // the piece, so it is set before that call.
        cell.GroundDiamondType = holds("DOUBLE_DIAMONDS") ? 2 : holds("DIAMONDS") ? 1
                                                                                  : std::max(data.coins, 0);
        cell.AddGround(GetGroundLockPower(data));
    });
}
// Dead references are dropped first, then each ground is initialized again, as one that comes or
// goes changes its neighbours' edges.
void CreatorFieldAssistant::JoinGrounds() { InitializeAll(allGrounds); }

void CreatorFieldAssistant::GenerateLizards() {
    EachCreatorCell([this](CreatorSlot& cell, const CellData& data) {
        field->lizard(cell.X(), cell.Y()) = data.lizardBirth;
        if (data.lizardBirth && cell.exist) cell.AddLizard(data.fruit, data.lizardExtBirth);
    });
}

void CreatorFieldAssistant::GenerateBlocks() {
    EachCreatorCell([this](CreatorSlot& cell, const CellData& data) {
        if (!cell.exist || PlaceNumberedBlock(*cell.Slot(), data)) return;
        int& block = field->blocks(cell.X(), cell.Y());
        // A box also needs an entry in blocks that is still free, so a block from an earlier step
        // does not get a second one on top. AddBlock does not write the plan; the entry is set
        // here, to 3 for a boxLevel of 3.
        if ((!data.blockFull && data.oldBlockFull.empty()) || cell.hasGround || block > 0 || data.boxLevel <= 0) return;
        block = data.boxLevel;
        cell.AddBlock(data.rock || !data.oldRock.empty(), data.boxLevel, data.colorBlock);
    });
}

// --- chips

void CreatorFieldAssistant::GenerateChips() {
    // In a lizard's cell data.fruit is the colour of the lizard, which GenerateLizards passes to
    // AddLizard, so no chip is made of it.
    EachCreatorCell([this](CreatorSlot& cell, const CellData& data) {
        if (cell.exist && !data.lizardBirth) PlaceChip(cell, data);
    });
}

// The chip that a cell names, whichever of its fields does.
static int NamedChip(const CellData& data) {
    // SwapRocket is tested first, since the next line turns other powers from 5 up into a Rainbow.
    // Powers 1 to 4 count on from Bomb_R0, so power 2 gives Bomb_R0 + 1. Without a power, id goes
    // before fruit.
    if (data.bombPower == Constants::SwapRocket) return Constants::SwapRocket;
    if (data.bombPower > 0) return data.bombPower < 5 ? Constants::Bomb_R0 + data.bombPower - 1 : Constants::Rainbow;
    return data.id != Constants::Null ? data.id : data.fruit;
}

void CreatorFieldAssistant::PlaceChip(CreatorSlot& cell, const CellData& data) {
    constexpr int kHidden = -2;   // whatever comes there
    // The power is read now because AddChip overwrites exploidType; it is put back afterwards.
    const int x = cell.X(), y = cell.Y(), power = cell.exploidType;
    int id = NamedChip(data);
    const bool isFruit = data.id == Constants::Null && data.fruit >= 0 && data.fruit < 12 && data.bombPower == 0 && !data.isFruitBox && !cell.hasGround;
    const bool isUnderBox = data.boxLevel > 0 && (data.oldBlockFull.empty() || data.oldBlockFull == LevelData::BOX_EMPTY);
    // A fruit under a box that names no content, or in water with streamNum 0, becomes -2. AddChip
    // has no case for that, so no chip is drawn, while color keeps the -2. A fruit with Firework's
    // number becomes 12, or the isSpecial test below would make the real piece of it.
    if (isFruit && (isUnderBox || (data.water && data.streamNum == 0))) id = kHidden;
    else if (isFruit && id == Constants::GsChipType::Firework) id = 12;

    // Ice and locks need something to lie on: a cell that names no chip but has ice 1 goes on, and
    // AddChip(Null) gives it the any-fruit chip.
    const bool hasLayers = data.locks > 0 || data.ice > 0;
    if (id == Constants::Null && !hasLayers) return;
    const bool isSpecial = id >= Constants::ColoredItem || id == Constants::GsChipType::Firework || id == Constants::Lawnmower || id == Constants::SwapRocket;
    if (isSpecial && !IgnoreCell(data) && !cell.Slot()->GetChip()) {   // no brush paints it, but it can be seen
        CreateChip(id, x, y, data);
        if (Chip* chip = cell.Slot()->GetChip()) chip->object->SetPosition(cell.object->Position());
    }
    cell.AddChip(id);
    // AddChip resets exploidType and isConverted, so both are set after it. A fruit 4 that was
    // hidden as -2 differs from data.fruit and counts as converted, which Look passes on to
    // saving.
    cell.exploidType = power;
    cell.isConverted = isFruit && id != data.fruit;
    if (Cap* cap = id == Constants::GsChipType::Cap ? cell.Find<Cap>() : nullptr) cap->ReadCell(data);
}

// --- what has changed since then

void CreatorFieldAssistant::Remember() {
    remembered = Grid<CreatorCell>(field->width, field->height);
    forgotten = Grid<char>(field->width, field->height);
    for (int x = 0; x < field->width; ++x)
        for (int y = 0; y < field->height; ++y) remembered(x, y) = Look(x, y);
    shownPhotos = PhotosOnBoard();
}

// The place must have a cell, as CellOf is used without a test. Ground, lizard and cap values come
// out as 0 when the piece is not there, because the cell may still hold old ones: RemoveGround
// leaves GroundType as it was.
CreatorCell CreatorFieldAssistant::Look(int x, int y) const {
    const CreatorSlot& cell = *CellOf(x, y);
    const Field& plan = *field;
    const TransportLine& line = transporterLines(x, y);
    const bool hasBlock = plan.blocks(x, y) != 0 && cell.Slot()->GetBlock() && !cell.hasFlowerbed && !cell.hasWell;
    const auto* hole = cell.Find<LizardHole>();
    const auto* cap = cell.color == Constants::GsChipType::Cap ? cell.Find<Cap>() : nullptr;
    return {
        .exists = plan.GetSlot(x, y),
        .birth = cell.isBurnPoint,
        .water = plan.GetWater(x, y),
        .collector = plan.collectors(x, y) == 1,
        .flowerbed = cell.hasFlowerbed,
        .well = cell.hasWell,
        .honey = cell.hasOccupant,
        .belt = plan.transporters(x, y),
        .lineId = line.id,
        .lineStep = line.step,
        .lineLocked = line.locked,
        .block = hasBlock ? plan.blocks(x, y) : 0,
        .stone = hasBlock && dynamic_cast<Stone*>(cell.Slot()->GetBlock()),
        .ground = cell.hasGround,
        .groundBomb = cell.hasGround && cell.hasGroundwithBomb,
        .groundStones = cell.hasGround ? cell.GroundType : 0,
        .groundDiamonds = cell.hasGround ? cell.GroundDiamondType : 0,
        .lizard = hole != nullptr,
        .lizardPlus = hole && hole->plus,
        .lizardColor = hole ? hole->color : 0,
        .color = cell.color,
        .bombPower = cell.exploidType,
        .moves = cap ? cap->MovesCount : 0,
        .converted = cell.isConverted,
        .portal = plan.portals(x, y),
        .grass = plan.jellies(x, y),
        .wallRight = plan.wallsV(x, y) != 0,
        .wallTop = plan.wallsH(x, y) != 0,
    };
}

void CreatorFieldAssistant::ForgetCell(int x, int y) {
    CellData fresh;
    fresh.exists = true;
    // A wall is kept with the cell on its left or below it, so cell (3, 2) finds its left wall at
    // wallsV(2, 2) and its lower one at wallsH(3, 1). The right and upper walls follow in
    // WriteWalls.
    fresh.borderLeft = x > 0 && field->wallsV(x - 1, y);
    fresh.borderDown = y > 0 && field->wallsH(x, y - 1);
    DataOf(x, y) = fresh;
    forgotten(x, y) = 1;
}

bool CreatorFieldAssistant::SaveLevel(int levelNumber) {
    for (auto& slot : allSlots)   // a belt without a line goes nowhere, and no file can say it: the desk shows it, too
        if (GetTransporters(slot->x, slot->y) > 0 && transporterLines(slot->x, slot->y).id < 1) RemoveBelt(*CellOf(slot->x, slot->y));
    UpdateFieldData();
    return LevelLoadController::SaveFieldData(fieldData, levelNumber);
}

void CreatorFieldAssistant::UpdateFieldData() {
    OnPreSaveField->Raise(fieldData);
    // Done for all cells before any is written, since Empty can take away a hidden object or a
    // belt line that reaches into other cells.
    for (auto& slot : allSlots) {   // what has gone with its cell goes for good
        const int x = slot->x, y = slot->y;
        if (!GetSlot(x, y) && remembered(x, y).exists) CellOf(x, y)->Empty(), ForgetCell(x, y);
    }
    for (int y = field->height - 1; y >= 0; --y)
        for (int x = 0; x < field->width; ++x) {
            Look(x, y).Write(DataOf(x, y), forgotten(x, y) ? nullptr : &remembered(x, y));
            WriteWalls(x, y);
        }
    WriteGnomes();
    // A level without a list of fruits gets the numbers 0 to 4, each with 100.
    if (fieldData.fruits.empty()) fieldData.fruits = {{0, 100}, {1, 100}, {2, 100}, {3, 100}, {4, 100}};
    Remember();
}

void CreatorFieldAssistant::WriteWalls(int x, int y) {
    const CreatorCell before = forgotten(x, y) ? CreatorCell{} : remembered(x, y);
    const bool right = field->wallsV(x, y), top = field->wallsH(x, y);
    // Both cells beside a wall have a field for it, and the two have to agree: a wall right of (4,
    // 3) is borderRight there and borderLeft of (5, 3). An unchanged wall is left as the data have
    // it.
    if (forgotten(x, y) || right != before.wallRight) {
        DataOf(x, y).borderRight = right;
        if (x + 1 < field->width) DataOf(x + 1, y).borderLeft = right;
    }
    if (forgotten(x, y) || top != before.wallTop) {
        DataOf(x, y).borderUpper = top;
        if (y + 1 < field->height) DataOf(x, y + 1).borderDown = top;
    }
}

std::vector<PhotoFragment> CreatorFieldAssistant::PhotosOnBoard() const {
    std::vector<PhotoFragment> photos;
    for (auto& gnome : allGnomes)
        if (gnome) photos.push_back({.x = gnome->startX, .y = gnome->startY, .type = gnome->type});
    return photos;
}

// Pictures that still lie where they lay keep what else their file says of them.
void CreatorFieldAssistant::WriteGnomes() {
    const std::vector<PhotoFragment> now = PhotosOnBoard();
    auto holds = [](const std::vector<PhotoFragment>& photos, const PhotoFragment& photo) {
        return std::ranges::any_of(photos, [&](const PhotoFragment& each) { return each.x == photo.x && each.y == photo.y && each.type == photo.type; });
    };
    auto& photos = fieldData.photoFragments;
    // Pictures are matched by x, y and type alone. One moved from (1, 1) to (2, 1) is erased and
    // added anew; one that the data name but the board did not show stays.
    std::erase_if(photos, [&](const PhotoFragment& photo) { return holds(shownPhotos, photo) && !holds(now, photo); });
    for (const PhotoFragment& photo : now)
        if (!holds(photos, photo)) photos.push_back(photo);
}
