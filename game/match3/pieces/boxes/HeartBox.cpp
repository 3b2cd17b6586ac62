/*
 * Runs a goal piece with one to three health whose sprite follows that health. Blasts, and matches
 * beside it while it is at its last health, end in Attack, which starts one of two routines.
 * HitRoutine shows the damage and lets the next blow in; BreakRoutine reports the piece to the
 * goals and takes it off the board.
 */
#include "game/match3/pieces/boxes/HeartBox.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(HeartBox) {
    type.Base<GoalChip>();
    type.Field("bodyRenderer", &HeartBox::_bodyRenderer);
    type.Field("stageList", &HeartBox::_stageList);
}

void HeartBox::ReadCell(const CellData& cell) {
    _healthPoint = std::clamp(cell.hp, MinHP + 1, MaxHP);   // one without health could never break
    SetStage(_healthPoint - 1);
}
void HeartBox::SetStage(int stageIndex) { _bodyRenderer->sprite = _stageList.at(static_cast<size_t>(stageIndex)); }

// Returns true even when the stone ignores the match, so the answer does not tell whether health
// was lost.
bool HeartBox::DoMatchNear(int /*nearId*/) {
    if (!StoneBlocked()) Attack(1);
    return true;
}

// The first blow sets _attackBlocked, and blows that come before HitRoutine clears it are dropped.
// After the last health it stays set, so BreakRoutine cannot start twice. From health 3 a blast
// leaves 2, and the sprite at index 1 is shown.
void HeartBox::Attack(int attackPoint) {
    if (_healthPoint == MinHP || std::exchange(_attackBlocked, true)) return;
    _healthPoint = std::max(_healthPoint - attackPoint, MinHP);
    Run(_healthPoint > MinHP ? HitRoutine() : BreakRoutine());
}
Routine HeartBox::HitRoutine() {
    AudioAssistant::Shot(Constants::BLOCK_CRUSH_SOUND);
    PoolManager::Show(Constants::HEARTBOX_CRUSH_EFFECT, object->Position());
    AnimationExtension::PlayAnimation(animController, Constants::CHIP_TAP_SQUASH_ANIM);
    SetStage(_healthPoint - 1);
    co_await Seconds(0.1f);
    _attackBlocked = false;
}
Routine HeartBox::BreakRoutine() {
    // The hold lives as long as this routine, so it covers the pause, the report and the leaving.
    BusyHold busy = SessionAssistant::main->Hold(Busy::Processing);   // the level does not end before the goal has it
    co_await Seconds(0.1f);
    co_await Leave(CollectItemData::Report(id, *object, Constants::HEART_BOX_COLLECT_EFFECT));
}

bool HeartBox::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
