/*
 * Takes one level off a bottle with each blow that counts as a new event, and reports every such
 * blow to the goal. The slot's gravity is switched off as soon as the bottle is set up.
 */
#include "game/match3/pieces/bottles/Bottle.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/view/AnimationExtension.h"

using Match3Engine::Constants;

DESCRIBE(Bottle) {
    type.Base<Block>();
    type.Field<&Bottle::collectEffect>();
}

void Bottle::Initialize() {
    slot->gravity = false;
    sr = Get<SpriteRenderer>();
    eventCountBorn = SessionAssistant::EventCount();
    ShowLevel();
}

void Bottle::TryCrush() {
    if (!IsNewEvent()) return;
    ShowCrush();
    AnimationExtension::PlayAnimation(Get<ClipPlayer>(), Constants::BOTTLE_CRUSH_ANIM);
    CollectItemData::Report(Constants::Ladybug, *object, collectEffect, 2);
    // The report has gone out before this, so the last blow counts too: a bottle of level 3
    // reports three times.
    if (level <= 1) return Leave();
    SetLevel(level - 1);
    ShowLevel();
}
