/*
 * Runs a layer of boards that loses one board per event, from a blast or a match nearby.
 * Initialize puts it in the board's cache, Attack lowers its level and changes its sprite, and the
 * last board reports to the goals, clears the board's plan and removes the layer.
 */
#include "game/match3/pieces/crate/BlockAbility.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(BlockAbility) { type.Base<SpriteAbility>(); }

void BlockAbility::ReadCell(const CellData& cell) { _powerLevel = cell.boxLevel; }
void BlockAbility::Initialize() {
    // A level that has no sprite ends the setup here, before the layer is cached.
    if (TakeOffUnless(HasSprite(_powerLevel), "board", _powerLevel)) return;
    ShowPower(_powerLevel);
    FieldAssistant::main->CacheItem(this);
}
void BlockAbility::WhenDestroyed() {
    // The board may be gone before its layers when the level is torn down, hence the test.
    if (FieldAssistant::main) FieldAssistant::main->RemoveCachedItem(this);
}

// Marks the current event as used, so the blow that uncovers this layer does not also cost it a
// board.
void BlockAbility::OnFocused() { _eventCountBorn = SessionAssistant::EventCount(); }
bool BlockAbility::OnClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
bool BlockAbility::OnSwap(IHandlerVisitor& visitor, Side swapSide) {
    visitor.OnSwap(this, swapSide);
    return true;
}

void BlockAbility::Attack() {
    // The mark is compared with >=, so a second hit within the same event count does nothing, and
    // neither does a hit outside play.
    if (_eventCountBorn >= SessionAssistant::EventCount() || !SessionAssistant::IsPlaying()) return;
    _eventCountBorn = SessionAssistant::EventCount();
    AudioAssistant::Shot(Constants::BLOCK_CRUSH_SOUND);
    PoolManager::Show(Constants::BLOCK_CRUSH_EFFECT, object->Position());
    if (--_powerLevel > 0) {
        AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::BLOCK_CRUSH_ANIM);
        return ShowPower(_powerLevel);
    }
    CollectItemData::Report(Constants::Block, *object, Constants::BLOCK_COLLECT_EFFECT);
    // The plan is cleared while the layer still has its cell, for X() and Y() are needed to find
    // the entry.
    FieldAssistant::main->field->blocks(X(), Y()) = 0;
    FieldAssistant::RemoveLayer(*this);
}
