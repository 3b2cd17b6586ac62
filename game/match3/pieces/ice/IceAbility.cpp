/*
 * Leads lines, blasts and matches beside the chip to AttackIce, which melts one layer for the
 * first hit of an event and ignores the rest. Changes of strength go through SetPower, so picture
 * and match lock follow it.
 */
#include "game/match3/pieces/ice/IceAbility.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(IceAbility) { type.Base<SpriteAbility>(); }

void IceAbility::ReadCell(const CellData& cell) { SetPower(cell.ice); }
void IceAbility::SetPower(int power) {
    Power = power;
    // Ice of 4 locks the chip against lines; one hit makes it 3 and frees it for them.
    _lockMatch = power > 3;
    ShowPower(power);
}

void IceAbility::OnFocused() { _eventCountBorn = SessionAssistant::EventCount(); }

bool IceAbility::OnMatchNear(int /*nearId*/) {
    // Under a match beside it, only ice over a friable chip melts.
    if (const Chip* chip = ChipBelow(); chip && chip->friable) AttackIce();
    return true;
}
bool IceAbility::OnClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}

void IceAbility::AttackIce() {
    if (_eventCountBorn >= SessionAssistant::EventCount() || !SessionAssistant::IsPlaying()) return;
    _eventCountBorn = SessionAssistant::EventCount();
    SetPower(Power - 1);
    PoolManager::Show(Constants::ICE_CRUSH_EFFECT, object->Position());
    if (Power <= 0) FieldAssistant::RemoveLayer(*this);
}
