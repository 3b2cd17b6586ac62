#include "game/match3/pieces/ropes/LockAbility.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/ropes/Rope.h"

DESCRIBE(LockAbility) { type.Base<SpriteAbility>(); }

void LockAbility::ReadCell(const CellData& cell) { _power = cell.locks; }
void LockAbility::Initialize() {
    _lockType = Rope::GoalOf(_power);
    if (TakeOffUnless(_lockType != -1 && HasSprite(_power), "rope", _power)) return;
    ShowPower(_power);
}

bool LockAbility::OnMatchNear(int /*nearId*/) {
    if (const Chip* chip = ChipBelow(); chip && chip->friable) AttackLock();
    return true;
}
bool LockAbility::OnClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
bool LockAbility::OnSwap(IHandlerVisitor& visitor, Side swapSide) {
    visitor.OnSwap(this, swapSide);
    return true;
}

bool LockAbility::AttackLock() {
    if (_eventCountBorn == SessionAssistant::EventCount()) return true;
    _eventCountBorn = SessionAssistant::EventCount();
    Rope::ShowCut(*object);
    if (--_power > 0) return ShowPower(_power), true;
    Rope::Report(_lockType, *object);
    FieldAssistant::RemoveLayer(*this);
    return true;
}
