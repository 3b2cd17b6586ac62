/*
 * Paints chips into existing cells and changes the number of moves shown under a cap. Both chip
 * brushes turn their setting into a plain id and share PaintChip, which decides between putting
 * and taking, makes room and replaces the old chip. Cells that do not exist are left alone and do
 * not mark the level as changed.
 */
#include "game/devtools/creator/ChipBrushes.h"

#include "engine/base/Describe.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/match3/pieces/Cap.h"

using Match3Engine::Constants;

DESCRIBE(Constants::GsChipType::Id) {
    type.Value("Acorn", Constants::GsChipType::Acorn);
    type.Value("Juice", Constants::GsChipType::Juice);
    type.Value("Cap", Constants::GsChipType::Cap);
    type.Value("Water", Constants::GsChipType::Water);
    type.Value("Firework", Constants::GsChipType::Firework);
    type.Value("Ladybug", Constants::GsChipType::Ladybug);
    type.Value("ColorBlock", Constants::GsChipType::ColorBlock);
    type.Value("Bomb_R0", Constants::GsChipType::Bomb_R0);
    type.Value("Bomb_R1", Constants::GsChipType::Bomb_R1);
    type.Value("Bomb_R2", Constants::GsChipType::Bomb_R2);
    type.Value("Bomb_R3", Constants::GsChipType::Bomb_R3);
    type.Value("Rainbow", Constants::GsChipType::Rainbow);
    type.Value("ColoredItem", Constants::GsChipType::ColoredItem);
}
DESCRIBE(Constants::SimpleChipType) {
    type.Value("RandomColor", Constants::SimpleChipType::RandomColor);
    type.Value("Cherry", Constants::SimpleChipType::Cherry);
    type.Value("Apple", Constants::SimpleChipType::Apple);
    type.Value("Bilberry", Constants::SimpleChipType::Bilberry);
    type.Value("Lemon", Constants::SimpleChipType::Lemon);
    type.Value("Grape", Constants::SimpleChipType::Grape);
    type.Value("Raspberry", Constants::SimpleChipType::Raspberry);
    type.Value("Cap", Constants::SimpleChipType::Cap);
    type.Value("Water", Constants::SimpleChipType::Water);
}
DESCRIBE(AddChipAction) {
    type.Base<BaseCreatorAction>();
    type.Fields<&AddChipAction::chipType, &AddChipAction::creatorActionType>();
}
DESCRIBE(AddSimpleChipAction) {
    type.Base<BaseCreatorAction>();
    type.Fields<&AddSimpleChipAction::chipType, &AddSimpleChipAction::creatorActionType>();
}
DESCRIBE(AddMovesCount) {
    type.Base<BaseCreatorAction>();
    type.Field<&AddMovesCount::chipType>();
}
DESCRIBE(AddLockAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&AddLockAction::creatorActionType>();
}
DESCRIBE(AddShellAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&AddShellAction::creatorActionType>();
}
DESCRIBE(AddLawnmowerAction) { type.Base<BaseCreatorAction>(); }

// What is painted over a bed, a lizard, earth or water takes their place.
static void PaintChip(CreatorSlot& cell, int id, CreatorActionType type) {
    // A Null colour alone does not prove that a chip is there, so for that id the slot must really
    // have one. A chip in a cell with a flowerbed counts as not there, so Toggle puts it instead
    // of taking it.
    const bool isThere = cell.color == id && !cell.hasFlowerbed && (id != Constants::Null || cell.Slot()->GetChip());
    const bool takes = type == CreatorActionType::Remove || (type == CreatorActionType::Toggle && isThere);
    // With the chip there, Toggle and Remove take it and Add puts it once more. Without it, Toggle
    // and Add put it and Remove ends here.
    if (takes && !isThere) return;
    // The test needs the ids from Bomb_R0 to Bomb_R3 to stay in one unbroken row.
    if (!takes) cell.MakeRoomFor(id >= Constants::Bomb_R0 && id <= Constants::Bomb_R3 ? CreatorSlot::Tenant::Bomb : CreatorSlot::Tenant::Fruit);
    // Matters only when putting: a chip that is taken has the brush's own id, so the second test
    // fails.
    if (cell.color != Constants::Null && cell.color != id) cell.RemoveChip(cell.color);
    if (!takes) return cell.AddChip(id);
    cell.RemoveChip(id);
    // An apple toggled off in a cell with one lock leaves a Null chip behind. Toggling that Null
    // chip takes it and puts it straight back.
    const CellData& kept = CreatorFieldAssistant::main->DataOf(cell.X(), cell.Y());
    if (kept.ice > 0 || kept.locks > 0) cell.AddChip(Constants::Null);   // its ropes and its ice hold any fruit now
}

void AddChipAction::DoAction(CreatorSlot& cell) {
    if (!cell.exist) return;
    MarkChanged();
    PaintChip(cell, chipType, creatorActionType);
}

void AddSimpleChipAction::DoAction(CreatorSlot& cell) {
    if (!cell.exist) return;
    MarkChanged();
    PaintChip(cell, static_cast<int>(chipType), creatorActionType);
}

void AddMovesCount::DoAction(CreatorSlot& cell) {
    if (!cell.exist) return;
    MarkChanged();
    // The plan's chip number is one above the id that the brush holds, hence the + 1. Both the
    // plan and the cell must know of the cap, or nothing happens.
    Cap* cap = Plan().GetChip(cell.X(), cell.Y()) == chipType + 1 ? cell.Find<Cap>() : nullptr;
    if (!cap) return;
    const int most = static_cast<int>(cap->sprites.size());
    CellData shown;
    // With five sprites 1 becomes 2, 4 becomes 5, and 5 goes back to 1; a negative count becomes 1
    // as well. The number reaches the cap through a CellData made only for this, so the level's
    // own data is not touched here.
    shown.countFreeMoves = cap->MovesCount < 0 || cap->MovesCount >= most ? 1 : cap->MovesCount + 1;
    cap->ReadCell(shown);
}

void AddLockAction::DoAction(CreatorSlot& cell) {
    if (cell.exist) MarkChanged();
}
void AddShellAction::DoAction(CreatorSlot& cell) {
    if (cell.exist) MarkChanged();
}
