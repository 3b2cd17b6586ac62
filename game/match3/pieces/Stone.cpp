/*
 * Wears a stone down level by level; the last blow frees the cell for falling chips and reports to
 * the goal before the object goes.
 */
#include "game/match3/pieces/Stone.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AnimationExtension.h"

using Match3Engine::Constants;

DESCRIBE(Stone) { type.Base<Block>(); }

bool Stone::ProcessMatchNear(int /*nearId*/) {
    // At level 2 a match beside it changes nothing and the answer is false; at level 1 it is
    // passed on as a blow.
    if (level > 1) return false;
    TryCrush();
    return true;
}

void Stone::TryCrush() {
    if (level <= 0 || !IsNewEvent()) return;
    ShowCrush();
    SetLevel(level - 1);
    if (level > 0) return ShowLevel();
    Uncover();
    slot->gravity = true;
    const bool isGoal = CollectItemData::Report(Constants::Stone, *object, Constants::STONE_COLLECT_EFFECT);
    // Without a goal to count for, the object stays for as long as the crush clip runs.
    Destroy(object, isGoal ? 0 : AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::STONE_CRUSH_ANIM));
}

bool Stone::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
