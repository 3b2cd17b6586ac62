/*
 * Runs a block whose level is the number of berries left. Each hit that counts reports one berry
 * to the goals and hides one, and the last hit also frees the cell.
 */
#include "game/match3/pieces/BerriesBush.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"

using Match3Engine::Constants;

DESCRIBE(BerriesBush) {
    type.Base<Block>();
    type.Field<&BerriesBush::berries>();
}

void BerriesBush::Initialize() {
    // Block::Initialize is not called, so no chip is covered and the slot's former gravity is not
    // kept. Uncover then sets it to true, the default.
    slot->gravity = false;
    eventCountBorn = SessionAssistant::EventCount();
    ShowBerries();
}
void BerriesBush::ShowBerries() {
    // At level 2 the first two berries show, and the rest are hidden.
    for (size_t i = 0; i < berries.size(); ++i)
        if (berries[i]) berries[i]->SetActive(static_cast<int>(i) < level);
}

void BerriesBush::TryCrush() {
    if (!IsNewEvent()) return;
    AudioAssistant::Shot(Constants::BLOCK_CRUSH_SOUND);
    AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::BLOCK_CRUSH_ANIM);
    ReportGoal(Constants::Ladybug, Constants::BERRY_FROM_BUSH_COLLECT_EFFECT);
    // The goal is reported before this, so the last berry counts, too.
    if (level <= 1) return Leave();
    SetLevel(level - 1);
    ShowBerries();
}

bool BerriesBush::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
void BerriesBush::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) { visitor.OnSwap(this, swapSide); }
