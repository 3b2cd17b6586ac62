#include "game/match3/pieces/ropes/Lock.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/Slot.h"
#include "game/match3/pieces/ropes/Rope.h"

DESCRIBE(Lock) { type.Base<Block>(); }

void Lock::ReadCell(const CellData& cell) { level = cell.locks; }

void Lock::Initialize() {
    Block::Initialize();
    _lockType = Rope::GoalOf(level);
    if (_lockType != -1) return SetPower(level);
    Log::Error("{},{}: no rope has strength {}", slot->x, slot->y, level);
    SetPower(0);
    Leave();
}
void Lock::CoverChip(Chip& chip) {   // it stays in sight, and in lines
    chip.SetLockSwap(true);
    chip.SetLockDestroy(true);
    chip.SetLockGravity(true);
    chip.SetLockReplace(true);
}

void Lock::SetPower(int power) {
    SetLevel(power);
    FieldAssistant::main->field->lockchip(slot->x, slot->y) = power;
}

bool Lock::ProcessMatchNear(int /*nearId*/) {
    const Chip* chip = GetChip();
    if (!chip || !chip->friable) return false;
    TryCrush();
    return true;
}

void Lock::TryCrush() {
    if (level <= 0 || !IsNewEvent()) return;
    Rope::ShowCut(*object);
    SetPower(level - 1);
    if (level > 0) return ShowLevel();
    Rope::Report(_lockType, *object);
    Leave();
}
