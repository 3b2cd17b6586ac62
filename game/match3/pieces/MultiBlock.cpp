/*
 * Lays one block over a rectangle of cells and gives them back when it breaks. ReadCell has to
 * come before Initialize, which sizes the picture and covers the cells; each blow that TryCrush
 * accepts lowers the level, and the last one uncovers them and destroys the object. _defData joins
 * both ends: Cover stores each slot's gravity and chip state there, SetLevel walks it to mark the
 * board, and Uncover restores from it.
 */
#include "game/match3/pieces/MultiBlock.h"

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/IHandlerVisitor.h"

DESCRIBE(MultiBlock) {
    type.Base<Block>();
    type.Field<&MultiBlock::picture>();
}

void MultiBlock::ReadCell(const CellData& cell) {
    width = std::max(cell.width, 1);
    height = std::max(cell.height, 1);
}

void MultiBlock::Initialize() {
    eventCountBorn = SessionAssistant::EventCount();
    sr = picture ? picture->Get<SpriteRenderer>() : nullptr;
    if (picture) {
        const auto across = static_cast<float>(width), down = static_cast<float>(height);
        // For 2 by 3 cells the scale is 1 by 1.5, and the middle lies half a slotOffset to the
        // right and a whole one down.
        picture->SetLocalScale({across / 2, down / 2, 1});
        picture->SetLocalPosition({(across - 1) * FieldAssistant::main->slotOffset / 2, (1 - down) * FieldAssistant::main->slotOffset / 2, 0});
    }
    ShowLevel();
    Cover();
}

void MultiBlock::Cover() {
    // A block of 2 by 3 at (4, 5) takes x from 4 to 5 and y from 5 down to 3.
    for (int x = slot->x; x < slot->x + width; ++x)
        for (int y = slot->y; y > slot->y - height; --y) {
            Slot* each = FieldAssistant::main->GetSlot(x, y);
            if (!each) continue;
            ChipDefData& was = _defData.emplace_back(ChipDefData{.slot = each, .chip = each->GetChip(), .gravity = std::exchange(each->gravity, false)});
            each->SetBlock(this);
            if (!was.chip) continue;
            // The state is stored before the locks go on; otherwise Restore would work from a chip
            // that this block had already locked.
            was.chipDef.Set(*was.chip);
            was.chip->SetLockGravity(true);
            was.chip->SetLockMatch(true);
            was.chip->SetLockReplace(true);
            was.chip->SetLockSwap(true);
        }
    SetLevel(level);
}
void MultiBlock::Uncover() {
    for (ChipDefData& was : _defData) {
        if (!was.slot) continue;
        was.slot->gravity = was.gravity;
        was.slot->SetBlock(nullptr);
        if (was.chip) was.chipDef.Restore(*was.chip);
    }
}
void MultiBlock::SetLevel(int value) {
    level = value;
    for (const ChipDefData& each : _defData)
        if (each.slot) FieldAssistant::main->field->blocks(each.slot->x, each.slot->y) = value;
}

void MultiBlock::TryCrush() {
    if (level <= 0 || !IsNewEvent()) return;
    ShowCrush();
    SetLevel(level - 1);
    if (level > 0) return ShowLevel();
    Uncover();
    Destroy(object);
}

bool MultiBlock::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
void MultiBlock::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) { visitor.OnSwap(this, swapSide); }
