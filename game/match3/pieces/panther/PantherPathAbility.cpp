#include "game/match3/pieces/panther/PantherPathAbility.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/Slot.h"
#include "game/match3/pieces/BorderedTile.h"

DESCRIBE(PantherGround) { type.Base<Ability>(); }
DESCRIBE(PantherPathAbility) {
    type.Base<PantherGround>();
    type.Field("border", &PantherPathAbility::_border);
    type.Field<&PantherPathAbility::prints>();
}

int PantherGround::GetLayer() const { return GetRoot()->GetInstanceLayer(); }

void PantherPathAbility::ReadCell(const CellData& cell) {
    _direction = static_cast<Side>(cell.MoveDirection);
    if (!prints) return;
    const float turn = _direction == Side::Left ? 90.f : _direction == Side::Right ? -90.f
                                                     : _direction == Side::Bottom  ? 180.f
                                                                                   : 0.f;
    prints->SetLocalAngles({0, 0, turn});
}

void PantherPathAbility::UpdateBorder() {
    _border->DetectBorders(X(), Y(), [](int x, int y) {
        const Slot* near = FieldAssistant::main->GetSlot(x, y);
        return !near || !near->GetAbility<PantherPathAbility>();
    });
}
