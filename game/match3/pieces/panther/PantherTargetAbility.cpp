#include "game/match3/pieces/panther/PantherTargetAbility.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"

using Match3Engine::Constants;

DESCRIBE(PantherTargetAbility) { type.Base<PantherGround>(); }

void PantherTargetAbility::Collect() {
    CollectItemData::Report(Constants::Panther, *object, Constants::PANTHER_TARGET_COLLECT_EFFECT_PREFIX);
    FieldAssistant::RemoveLayer(*this);
}

bool PantherTargetAbility::OnClick(IHandlerVisitor& visitor) {
    if (FieldAssistant::main->GetChip(X(), Y())) return false;
    visitor.OnClick(this);
    return true;
}
