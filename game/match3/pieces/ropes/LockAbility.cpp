#include "game/match3/pieces/ropes/LockAbility.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(LockAbility) { type.Base<SpriteAbility>(); }

void LockAbility::ReadCell(const CellData& cell) { _power = cell.locks; }
void LockAbility::Initialize() {
    if (TakeOffUnless((_power == 1 || _power == 2) && HasSprite(_power), "rope", _power)) return;
    _lockType = _power == 1 ? Constants::OneLevelLock : Constants::TwoLevelLock;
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
    ContentAssistant::main->GetItem(Constants::LOCK_CRUSH_EFFECT, object->Position());
    AudioAssistant::Shot(Constants::LOCK_CRUSH_SOUND);
    if (--_power > 0) return ShowPower(_power), true;
    const bool isSingle = _lockType == Constants::OneLevelLock;
    CollectItemData::Report(_lockType, *object, isSingle ? Constants::ONE_LEVEL_LOCK_COLLECT_EFFECT : Constants::TWO_LEVEL_LOCK_COLLECT_EFFECT);
    FieldAssistant::RemoveLayer(*this);
    return true;
}
