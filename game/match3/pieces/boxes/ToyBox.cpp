/*
 * Runs a box that loses one layer per event and breaks after its last. Blasts and matches beside
 * it both end in Attack, which lowers the level and starts HitRoutine or BreakRoutine. The toy
 * shows once the upper layers are gone, and breaking the box reports it to the goals if there was
 * one.
 */
#include "game/match3/pieces/boxes/ToyBox.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/SpriteListResource.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(ToyBox) {
    type.Base<GoalChip>();
    type.Field("toyRenderer", &ToyBox::_toyRenderer);
    type.Field("boxRenderer", &ToyBox::_boxRenderer);
}

// The level is how many layers lie above the last one: 2 takes three hits (2 to 1, 1 to 0, 0 to
// -1), and 0 takes one. Noting the event count keeps the event that is under way from hitting the
// new box.
void ToyBox::ReadCell(const CellData& cell) {
    _eventCountBorn = SessionAssistant::EventCount();
    _toyInside = cell.toyInside;
    _powerLevel = std::clamp(cell.toyBoxPowerLevel, 0, 2);
    ShowLevel();
}
void ToyBox::ShowLevel() {
    auto* looks = ResourceManager::GetResource<ToyBoxResources>(Constants::PATH_TO_TOYBOX_BUILD_SETTINGS);
    if (looks) _boxRenderer->sprite = looks->GetSprite(_powerLevel);
    _toyRenderer->object->SetActive(_toyInside && _powerLevel <= 0);
}

// A hit is refused while the last one still plays and while the event count has not moved since
// the last hit. Two matches beside the box in one event therefore cost it one layer.
bool ToyBox::Attack() {
    if (_processing || _powerLevel < 0 || _eventCountBorn == SessionAssistant::EventCount()) return false;
    _eventCountBorn = SessionAssistant::EventCount();
    // HitRoutine clears this at its end. BreakRoutine does not, so a breaking box takes no more
    // hits.
    _processing = true;
    --_powerLevel;
    PoolManager::Show(Constants::TOYBOX_CRUSH_EFFECT, object->Position());
    Run(_powerLevel >= 0 ? HitRoutine() : BreakRoutine());
    return true;
}
Routine ToyBox::HitRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    AudioAssistant::Shot("ToyBoxOpen");
    AnimationExtension::PlayAnimation(animController, Constants::CHIP_TAP_SQUASH_ANIM);
    co_await Seconds(0.1f);
    // The level fell in Attack, but the picture changes here, after the squash.
    ShowLevel();
    _processing = false;
}
Routine ToyBox::BreakRoutine() {
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    // Without a toy the && stops before Report, so nothing is counted and Leave gets false.
    co_await Leave(_toyInside && CollectItemData::Report(id, *object, Constants::TOYBOX_TOY_COLLECT_EFFECT));
}

bool ToyBox::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
