#include "game/match3/pieces/painted/PaintedChip.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/SpriteListResource.h"

DESCRIBE(PaintedChip) {
    type.Base<GoalChip>();
    type.Field<&PaintedChip::bodyRenderer>();
}

void PaintedChip::WhenPlaced() {
    bodyRenderer->sprite = Looks() ? Looks()->GetSprite(targetReactionColor) : nullptr;
    if (bodyRenderer->sprite) return;
    Log::Error("{},{}: no {} has the colour {}", X(), Y(), object->name, targetReactionColor);
    HideChip();
}

bool PaintedChip::Collect() {
    if (std::exchange(_destroyed, true)) return false;
    Run(CollectRoutine());
    return true;
}
Routine PaintedChip::CollectRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    co_await Leave(CollectItemData::Report(id, *object, fmt::format("{}{}", CollectEffectPrefix(), targetReactionColor)));
}
