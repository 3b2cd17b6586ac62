// How the board comes out of a level's data, step by step. The order counts: bushes, flowerbeds and water claim their
// cells before blocks do, and blocks can swallow the chips that lie there already.

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "engine/base/Log.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/Container.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/ContentComposite.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotGenerator.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Collector.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Obstacle.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/Wall.h"
#include "game/match3/pieces/Water.h"
#include "game/match3/pieces/belt/Transporter.h"
#include "game/match3/pieces/ground/GroundComposite.h"

using Match3Engine::Constants;

void FieldAssistant::CreateField(Field f, FieldData fd) {
    // This has to come first: slotFolder still names the old board's folder, and GenerateSlots
    // puts the new one in its place.
    RemoveField();
    fieldData = std::move(fd);
    field = std::move(f);
    SessionAssistant::Reset();
    // The later steps get their slots through EachCell and GetSlot, which find nothing until this
    // one has run.
    GenerateSlots();
    GeneratePath();
    GenerateWater();
    GenerateJelly();
    GenerateGnomes();
    GenerateBottles();
    GenerateFlowerbeds();
    GenerateObstacles();
    GenerateWalls();
    GenerateTransporters();
    GenerateGround();
    GenerateChips();
    GenerateLizards();
    GeneratePortals();
    GenerateCollectors();
    GenerateBlocks();
    GenerateHoney();
    // The session is switched on after the last step, when the board is complete.
    if (SessionAssistant::main) SessionAssistant::main->SetEnabled(true);
    // The cells are laid out around the folder's origin, so this one call places the whole board.
    slotFolder->SetLocalPosition({});
}

// Only the pieces go. field and fieldData keep their values until CreateField overwrites them.
// Before the first board there is no folder and nothing to do.
void FieldAssistant::RemoveField() {
    if (!slotFolder) return;
    slotFolder->SetActive(false);   // it may not act on the board that comes after it
    Destroy(slotFolder);
}
void FieldAssistant::RemoveFieldImmediate() { DestroyNow(slotFolder.Get()); }

// --- what all steps use

const CellData& FieldAssistant::CellAt(int x, int y) const { return fieldData.GetCell(x, fieldData.height() - 1 - y); }

// visit(x, y, cell, slot): column by column, from the bottom up; the slot may be none.
template <class Visit>
void FieldAssistant::EachCell(Visit&& visit) {
    for (int x = 0; x < field->width; ++x)
        for (int y = 0; y < field->height; ++y) visit(x, y, CellAt(x, y), GetSlot(x, y));
}

// The middle of a cell, or with halves of a wall between two, below the folder of slots.
Vec3 FieldAssistant::PlaceOf(float x, float y) const {
    // With 9 columns and an offset of 0.7, column 0 lies at -2.8, column 4 at 0 and column 8 at
    // 2.8. With 8 columns the origin falls between columns 3 and 4.
    return {slotOffset * (x - static_cast<float>(field->width - 1) / 2),
            slotOffset * (y - static_cast<float>(field->height - 1) / 2), 0};
}

static std::string Named(std::string_view prefix, const Slot& slot) {
    // The prefix "Slot_" and the cell 3, 4 give "Slot_3x4".
    return fmt::format("{}{}x{}", prefix, slot.x, slot.y);
}

// A piece in its cell; none when there is no template of that name, or not one of this kind.
template <class T>
static T* Put(std::string_view templateName, std::string name, Slot& slot) {
    SceneObject* item = ContentAssistant::main->GetItem(templateName, slot.object->Position());
    if (!item) return nullptr;
    item->name = std::move(name);
    // The item was made at the slot's place in the world and has to stay there when it gets its
    // new parent.
    item->SetParent(slot.object, Keep::WorldPlace);
    if (T* piece = item->Get<T>()) return piece;
    Log::Error("{} is not what its name says", templateName);
    // The item hangs below the slot by now and must be taken away again, or it would stay on the
    // board with nobody to drive it.
    Destroy(item);
    return nullptr;
}

// The same for what belongs to its cell; whoever puts it there fills its fields and then calls Initialize.
template <class T>
static T* PutOnSlot(std::string_view templateName, std::string name, Slot& slot, const CellData& cell) {
    T* piece = Put<T>(templateName, std::move(name), slot);
    if (!piece) return nullptr;
    // The piece knows its slot before it reads the cell. Callers set their own values after
    // ReadCell and before Initialize, so theirs win.
    piece->slot = &slot;
    piece->ReadCell(cell);
    return piece;
}

// --- cells, and what lies under the chips

void FieldAssistant::GenerateSlots() {
    slotFolder = NewObject("Slots", object);
    // A fresh grid also drops the references to the slots of the board before.
    slots = Grid<Ref<Slot>>(field->width, field->height);
    // The slot argument goes unused, because this step is the one that makes the slots.
    EachCell([&](int x, int y, const CellData& cell, Slot*) {
        // Water makes a cell even where the level says that none exists.
        field->slots(x, y) = cell.exists || cell.water;
        if (!field->slots(x, y)) return;
        auto* slot = ContentAssistant::main->GetItem<Slot>(Constants::EMPTY_SLOT);
        // The field then still reports a cell here, but GetSlot gives none, as slots(x, y) stays
        // empty.
        if (!slot) return;
        slot->x = x;
        slot->y = y;
        slot->object->name = Named("Slot_", *slot);
        slot->object->SetParent(slotFolder, Keep::LocalPlace);
        slot->object->SetLocalPosition(PlaceOf(static_cast<float>(x), static_cast<float>(y)));
        slot->HideSelection();
        slots(x, y) = slot;
        allSlots.push_back(slot);
        auto* generator = slot->Get<SlotGenerator>();
        // The generator of the template stays only where chips are born. Elsewhere it goes at
        // once, not at the end of the frame, so it is gone before the slots are initialized.
        if (generator && cell.birth)
            generator->automatic = true;
        else
            DestroyNow(generator);
    });
    // A second pass, so that each slot can find its neighbours whichever of them was made first.
    for (auto& slot : allSlots)
        if (slot) slot->Initialize();
}

void FieldAssistant::GeneratePath() {
    std::vector<Ability*> path;
    EachCell([&](int, int, const CellData& cell, Slot* slot) {
        // A direction of -1 means that the cell is not on the path. A target counts only on a cell
        // that is.
        if (!slot || cell.MoveDirection == -1) return;
        if (Ability* layer = PutLayer(Constants::PANTHER_PATH_ABILITY, *slot, cell)) path.push_back(layer);
        if (cell.PantherTarget) PutLayer(Constants::PANTHER_TARGET_ABILITY, *slot, cell);
    });
    // Initialized once the whole path is laid, so no layer depends on the order of the cells.
    for (Ability* layer : path) layer->Initialize();
}

void FieldAssistant::GenerateWater() {
    allWaters.clear();
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        // Written before the checks, so GetWater answers even for a cell that ends up without a
        // piece.
        field->water(x, y) = cell.water;
        if (!slot || !cell.water) return;
        auto* water = Put<Water>(Constants::WATER, Named("Water_", *slot), *slot);
        if (!water) return;
        water->slot = slot;
        allWaters.push_back(water);
    });
    // Each piece can count on the complete list of waters when its turn comes.
    for (auto& water : allWaters) water->Initialize();
}

void FieldAssistant::GenerateJelly() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        // The grid takes the level as the data gives it; a piece is made only for a level above 0.
        field->jellies(x, y) = cell.leaf;
        if (!slot || cell.leaf <= 0) return;
        auto* jelly = PutOnSlot<Jelly>(Constants::JELLY, Named("Jelly_", *slot), *slot, cell);
        if (!jelly) return;
        jelly->level = cell.leaf;
        slot->SetJelly(jelly);
        jelly->Initialize();
    });
}

void FieldAssistant::GenerateGnomes() {
    int id = 0;
    for (const PhotoFragment& photo : fieldData.photoFragments) {
        // Pictures count their rows from the bottom, like the board: unlike in CellAt, nothing is
        // flipped here.
        Slot* slot = GetSlot(photo.x, photo.y);
        if (photo.type < 0 || !slot) continue;
        // Odd types stand and even ones lie, and half the type is the size. Type 3 reaches 1
        // column and 3 rows further and covers 2 by 4 cells; type 2 covers 4 by 2, type 0 covers 2
        // by 1. The ends are inclusive.
        bool upright = photo.type % 2 == 1;
        int size = photo.type / 2;
        int endX = photo.x + (upright ? size : photo.type + 1), endY = photo.y + (upright ? 2 * size + 1 : size);
        // Only the far end needs a check, as GetSlot has already proved that the start is on the
        // board.
        if (endX >= field->width || endY >= field->height) {
            Log::Error("Level {}: the picture at {},{} reaches beyond the board", fieldData.LevelId, photo.x, photo.y);
            continue;
        }
        auto* gnome = Put<Gnome>(Constants::GNOME, fmt::format("Gnome_{}", photo.type), *slot);
        if (!gnome) continue;
        // Numbers only the pictures that were really made, without gaps.
        gnome->id = id++;
        gnome->type = photo.type;
        gnome->size = size;
        gnome->startX = photo.x;
        gnome->startY = photo.y;
        gnome->endX = endX;
        gnome->endY = endY;
        for (int x = photo.x; x <= endX; ++x)
            for (int y = photo.y; y <= endY; ++y) field->gnomes(x, y) = 1;
        if (!upright) {   // turned about its foot, which comes to lie at the right end
            gnome->object->SetLocalAngles({0, 0, 90});
            // Turned like this, the piece stretches from its foot back to the left. A picture of
            // type 2 that starts in column 1 ends in column 4, and that is where the foot goes.
            gnome->object->SetPosition(
                slotFolder->ToWorld(PlaceOf(static_cast<float>(endX), static_cast<float>(photo.y))));
        }
        gnome->Initialize();
    }
}

// --- what closes a cell: only one such piece for each

bool FieldAssistant::ClaimCell(int x, int y, int level, const char* step) {
    // The first claim wins. After a bush of level 2, a flowerbed on the same cell is logged and
    // refused, while a level of 0 is refused silently. True means that this very call has closed
    // the cell, so the caller has to put a piece there or give the cell back.
    int& block = field->blocks(x, y);
    if (block <= 0) {
        block = level;
        return level > 0;
    }
    if (level > 0) Log::Error("[FieldAssistant.{}] Bad field data: block already exist!", step);
    return false;
}

void FieldAssistant::GenerateBottles() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        // Honey keeps the bush away: such a cell claims with level 0 and stays open.
        int level = cell.yogurt > 0 ? 0 : cell.ladyBug;
        if (!ClaimCell(x, y, level, "GenerateBottles") || !slot) return;
        auto* bush = PutOnSlot<Block>(Constants::BERRIES_BUSH, Named("BerriesBush_", *slot), *slot, cell);
        // ClaimCell has already written the level, which would keep the cell locked without a
        // piece.
        if (!bush) return LeaveCell(*slot);
        slot->SetBlock(bush);
        bush->level = level;
        bush->Initialize();
    });
}

void FieldAssistant::GenerateFlowerbeds() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        if (!ClaimCell(x, y, cell.isFruitBox, "GenerateFlowerbeds") || !slot) return;
        // Each fruit has its own template: fruit 3 adds "03" to the prefix, and the object in cell
        // 2, 5 gets "_2x5" after that.
        std::string name = fmt::format("{}0{}", Constants::FLOWERBED, cell.fruit);
        auto* flowerbed = PutOnSlot<Block>(name, Named(name + "_", *slot), *slot, cell);
        if (!flowerbed) return LeaveCell(*slot);
        slot->SetBlock(flowerbed);
        // A negative fruit is kept as id 0.
        flowerbed->id = std::max(0, cell.fruit);
        flowerbed->Initialize();
    });
}

void FieldAssistant::GenerateObstacles() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        // The cells claimed here are those that GenerateWater has filled, so a bush or flowerbed
        // on water is reported as bad data.
        if (!ClaimCell(x, y, cell.water, "GenerateObstacles") || !slot) return;
        auto* obstacle = PutOnSlot<Obstacle>(Constants::OBSTACLE, Named("Obstacle_", *slot), *slot, cell);
        if (!obstacle) return LeaveCell(*slot);
        slot->passable = cell.whole;
        // A whole one leaves the gravity of the slot as it was. Both values are set before the
        // obstacle is initialized.
        if (!cell.whole) slot->gravity = false;
        slot->SetObstacle(obstacle);
        obstacle->Initialize();
    });
}

// A level may use a piece that this game does not have. Its cell is open then.
void FieldAssistant::LeaveCell(const Slot& slot) { field->blocks(slot.x, slot.y) = 0; }

// --- walls, belts

void FieldAssistant::GenerateWalls() {
    std::vector<Wall*> walls;
    auto build = [&](Slot* slot, bool horizontal, std::string_view prefix) {
        Wall* wall = slot ? Put<Wall>(Constants::WALL, Named(prefix, *slot), *slot) : nullptr;
        if (!wall) return;
        // A wall lies half a cell off the middle of its slot: the one to the right of column 2
        // stands at 2.5.
        float across = horizontal ? 0 : 0.5f, up = horizontal ? 0.5f : 0;
        wall->object->SetPosition(
            slotFolder->ToWorld(PlaceOf(static_cast<float>(slot->x) + across, static_cast<float>(slot->y) + up)));
        // The template stands upright, so a wall between two rows has to be turned.
        if (horizontal) wall->object->SetLocalAngles({0, 0, -90});
        wall->x = slot->x;
        wall->y = slot->y;
        wall->h = horizontal;
        walls.push_back(wall);
    };
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        // The last column has no neighbour to the right, and CellAt would reach past the data. The
        // outer edge of the board therefore gets no wall.
        if (x == field->width - 1) return;
        // Either neighbour may name the wall they share. It is stored with the left one, so
        // borderRight of column 2 and borderLeft of column 3 make one wall, not two. If the left
        // cell has no slot, the wall exists in the field alone.
        field->wallsV(x, y) = cell.borderRight || CellAt(x + 1, y).borderLeft;
        if (field->wallsV(x, y)) build(slot, false, "WallV_");
    });
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        if (y == field->height - 1) return;
        // Rows count from the bottom, so y + 1 is the cell above, and the wall belongs to the
        // lower of the two.
        field->wallsH(x, y) = cell.borderUpper || CellAt(x, y + 1).borderDown;
        if (field->wallsH(x, y)) build(slot, true, "WallH_");
    });
    for (Wall* wall : walls) wall->Initialize();
}

void FieldAssistant::GenerateTransporters() {
    struct Stop {
        int number, place;
        Slot* slot;
        const CellData* cell;
    };
    std::vector<Stop> stops;
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        if (!slot || cell.streamNum <= 0) return;
        field->transporters(x, y) = cell.streamNum;
        // Keeps a pointer to the cell, so fieldData must not change until the belts have read it.
        stops.push_back({cell.streamNum, cell.streamLenght, slot, &cell});
    });
    // By belt, then by place on it: 2/1, 1/2, 1/1 become 1/1, 1/2, 2/1. Stops with equal numbers
    // keep the order of the cells.
    std::stable_sort(stops.begin(), stops.end(), [](const Stop& a, const Stop& b) {
        return std::tie(a.number, a.place) < std::tie(b.number, b.place);
    });

    std::vector<Transporter*> belts;
    Transporter *first = nullptr, *last = nullptr;
    for (const Stop& stop : stops) {
        auto* belt = ContentAssistant::main->GetItem<Transporter>(Constants::TRANSPORTER);
        // A stop without a piece is left out, and the ring closes over the gap.
        if (!belt) {   // no belt without its pieces
            field->transporters(stop.slot->x, stop.slot->y) = 0;
            continue;
        }
        belt->TransportId = stop.number;
        belt->slot = stop.slot;
        belt->ReadCell(*stop.cell);
        belt->object->SetParent(stop.slot->object, Keep::LocalPlace);
        stop.slot->SetTransporter(belt);
        // A new number starts a new ring, with its first piece as Main. This works only because
        // the sorting has put the stops of one belt next to each other.
        if (!first || first->TransportId != stop.number) {
            first = last = belt;
            belt->Main = true;
        }
        // The first piece A links to itself both ways. When B follows, A.Next and A.Prev become B,
        // and B.Next and B.Prev become A. A third piece goes in between B and A.
        last->Next = belt;   // a ring at any time
        belt->Prev = last;
        belt->Next = first;
        first->Prev = belt;
        last = belt;
        belts.push_back(belt);
    }
    // The rings are closed by now, so a piece may follow Next or Prev while it is initialized.
    for (Transporter* belt : belts) belt->Initialize();
}

// --- ground and what it hides

static bool HasText(const std::string& text, const char* part) { return text.find(part) != std::string::npos; }

int FieldAssistant::GetGroundLockPower(const CellData& cell) {
    // Asked first, because this text contains "STONES" as well.
    if (HasText(cell.oldMud, "DOUBLE_STONES")) return 2;
    // Without stones the power is one less than mud: 1 gives 0 and 3 gives 2. Plain stones, or an
    // old text without a mud level, give 1.
    return cell.mud >= 1 && !HasText(cell.oldMud, "STONES") ? cell.mud - 1 : 1;
}

GroundComposite* FieldAssistant::GetNewGroundComposite(int power) {
    auto* ground = ContentAssistant::main->GetItem<GroundComposite>(Constants::GROUND_COMPOSITE);
    if (!ground) return nullptr;
    ground->object->name = Constants::GROUND_COMPOSITE;
    ground->Initialize(power);
    return ground;
}

ContentItem* FieldAssistant::GetGroundContent(const CellData& cell, Vec3 position) {
    ContentAssistant& content = *ContentAssistant::main.Get();
    // A bomb goes before coins: a cell that names both hides just the bomb.
    if (cell.oldMud == LevelData::GROUND_WITH_BOMB || cell.oldMud == LevelData::GROUND_WITH_FIRECRACKER ||
        (cell.mud > 0 && cell.bombPower > 0)) {
        // The radius is one less than the power in the data, so a power of 3 makes a bomb of
        // radius 2.
        Chip* bomb = GetNewBombByRadius(position, cell.bombPower - 1);
        auto* hidden = bomb ? content.GetItem<ChipContent>(Constants::CHIP_CONTENT, position) : nullptr;
        // If nothing can hold the bomb, it is hidden, or it would lie loose on the board.
        if (hidden)
            hidden->SetContent(bomb);
        else if (bomb)
            bomb->HideChip();
        return hidden;
    }
    // The longer text is tested first, since it contains the shorter one. The cell's own coins
    // count only when neither is found.
    int coins = HasText(cell.oldMud, "DOUBLE_DIAMONDS") ? 2 : HasText(cell.oldMud, "DIAMONDS") ? 1
                                                                                               : cell.coins;
    // Without coins the ground is made all the same and hides nothing.
    auto* hidden = coins > 0 ? content.GetItem<ContentItem>(Constants::COIN_CONTENT, position) : nullptr;
    if (hidden) hidden->Initialize(coins);
    return hidden;
}

void FieldAssistant::GenerateGround() {
    EachCell([&](int, int, const CellData& cell, Slot* slot) {
        // Mud may come as a text or as a number, and either will do. A cell with an old rock gets
        // no ground.
        if (!slot || (cell.oldMud.empty() && cell.mud <= 0) || !cell.oldRock.empty()) return;
        GroundComposite* ground = GetNewGroundComposite(GetGroundLockPower(cell));
        if (!ground) return;
        // The content goes in before the ground enters the slot, so the slot never holds a
        // half-filled one.
        if (ContentItem* hidden = GetGroundContent(cell, slot->object->Position())) ground->AddContent(hidden);
        // To its slot the ground is a chip like others.
        slot->SetChip(ground);
    });
}

// --- what stands on cells together with chips

void FieldAssistant::GenerateLizards() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        // The mark is set even where no hole can be made.
        field->lizard(x, y) = cell.lizardBirth;
        if (!slot || !cell.lizardBirth) return;
        if (auto* hole = PutOnSlot<Immovable>(Constants::LIZARD_HOLE, Named("LizardHole_", *slot), *slot, cell))
            hole->Initialize();
    });
}

void FieldAssistant::GeneratePortals() {
    std::vector<Portal*> portals;
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        field->portals(x, y) = cell.rabbitHole;
        if (!slot || cell.rabbitHole == 0) return;
        auto* portal = PutOnSlot<Portal>(Constants::PORTAL, Named("Portal_", *slot), *slot, cell);
        if (!portal) return;
        portal->id = cell.rabbitHole;
        slot->SetPortal(portal);
        portals.push_back(portal);
    });
    for (Portal* portal : portals) {
        // The two ends of a pair differ only in their sign: 3 belongs to -3. They are matched
        // after all portals stand, as either end may come first in the order of the cells.
        auto other =
            std::find_if(portals.begin(), portals.end(), [&](Portal* each) { return each->id == -portal->id; });
        // A portal without a partner stays on the board and is initialized, but gets no connection
        // here.
        if (other == portals.end()) continue;
        portal->Connected = *other;
        (*other)->Connected = portal;
    }
    for (Portal* portal : portals) portal->Initialize();
}

void FieldAssistant::GenerateCollectors() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        field->collectors(x, y) = cell.collector;
        if (!slot || !cell.collector) return;
        auto* collector = PutOnSlot<Collector>(Constants::COLLECTOR, Named("Collector_", *slot), *slot, cell);
        if (!collector) return;
        // The slot knows its collector before the collector is initialized.
        slot->SetCollector(collector);
        collector->Initialize();
    });
}

// --- blocks, over the chips

void FieldAssistant::GenerateBlocks() {
    EachCell([&](int x, int y, const CellData& cell, Slot* slot) {
        if (!slot) return;
        // A number that names a block settles the cell, and its box or rock data is not looked at.
        if (PlaceNumberedBlock(*slot, cell)) return;
        // Ground and box exclude each other: with mud, old or new, no box is placed.
        bool wanted = (cell.blockFull || !cell.oldBlockFull.empty()) && cell.oldMud.empty() && cell.mud <= 0;
        if (!wanted) return;
        int& block = field->blocks(x, y);
        // A bush, a flowerbed or an obstacle was here first and stays. It is an error only if the
        // level also asks for a box with a level of its own.
        if (block >= 1) {
            if (cell.boxLevel > 0)
                Log::Error("[FieldAssistant.GenerateBlocks] Bad field data: block already exist!, {},{}", x, y);
            return;
        }
        // Written before the piece exists. PlaceStone and PlaceBlockChip rely on it and take it
        // back through LeaveCell when their template is missing.
        block = cell.boxLevel;
        if (cell.rock || !cell.oldRock.empty())
            PlaceStone(*slot, cell);
        else
            PlaceBlockChip(*slot, cell);
    });
}

Block* FieldAssistant::AddBlock(std::string_view templateName, Slot& slot, const CellData& cell) {
    auto* block = PutOnSlot<Block>(templateName, Named(fmt::format("{}_", templateName), slot), slot, cell);
    if (!block) return nullptr;
    // Comes before the field is written, so a level that the block sets for itself here reaches
    // the grid too.
    block->Initialize();
    slot.SetBlock(block);
    field->blocks(slot.x, slot.y) = block->level;
    return block;
}

bool FieldAssistant::PlaceNumberedBlock(Slot& slot, const CellData& cell) {
    const std::string_view name = FindNumberedBlock(cell.fruit);
    if (name.empty()) return false;
    auto* block = PutOnSlot<Block>(name, std::string(name), slot, cell);
    // Still true, as the number does stand for a block. With false, GenerateBlocks would go on and
    // might put a box here.
    if (!block) return true;
    if (cell.fruit == Constants::MultiSlotBlock) {   // it claims all its cells by itself
        block->level = cell.boxLevel;
    } else {
        slot.SetBlock(block);
        // The level is the one that the template and ReadCell have left in the block; it is in the
        // grid before Initialize runs.
        field->blocks(slot.x, slot.y) = block->level;
    }
    block->Initialize();
    return true;
}

void FieldAssistant::PlaceStone(Slot& slot, const CellData& cell) {
    auto* stone = PutOnSlot<Block>(Constants::STONE, Named("Stone_", slot), slot, cell);
    if (!stone) return LeaveCell(slot);
    // The same value that GenerateBlocks has put in the grid, so piece and field agree from the
    // start.
    stone->level = cell.boxLevel;
    stone->color = cell.colorBlock;
    stone->Initialize();
    slot.SetBlock(stone);
}

// A wooden box around the chip that lies there already.
void FieldAssistant::PlaceBlockChip(Slot& slot, const CellData& cell) {
    Chip* box = ContentAssistant::main->GetItem<Chip>(Constants::BLOCK_CHIP, slot.object->Position());
    if (!box) return LeaveCell(slot);
    box->ReadCell(cell);
    // Fetched before SetChip, after which the slot would answer with the box.
    Chip* inside = slot.GetChip();
    // The container may sit on an object that is still switched off, and a plain search would miss
    // it.
    auto* container = box->object->GetBelow<Container<Chip>>(Inactive::Included);
    if (inside && container) {
        // The chip has to leave its slot before it goes into the box, or it would belong to both.
        inside->ParentRemove();
        container->Insert(inside);
    } else if (inside) {
        // The box takes the slot, and without a container there is no place left for the chip.
        inside->HideChip();
    }
    slot.SetChip(box);
}

// Runs last, over cells that GenerateBottles has kept free of bushes. The layers are all put down
// first and initialized afterwards, so none of them meets a half-laid patch.
void FieldAssistant::GenerateHoney() {
    std::vector<Ability*> honey;
    EachCell([&](int, int, const CellData& cell, Slot* slot) {
        if (!slot || cell.yogurt <= 0) return;
        if (Ability* layer = PutLayer(Constants::HONEY_ABILITY, *slot, cell)) honey.push_back(layer);
    });
    for (Ability* layer : honey) layer->Initialize();
}
