/*
 * Marks a wall on both slots that it parts, each on the side facing the other. If either slot is
 * null, neither is marked and the wall's object is destroyed.
 */
#include "game/match3/pieces/Wall.h"

#include "engine/base/Describe.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"

DESCRIBE(Wall) {
    type.Base<Component>();
    type.Fields<&Wall::x, &Wall::y, &Wall::h>();
}

void Wall::Initialize() {
    Side side = h ? Side::Top : Side::Right;
    Slot* near = FieldAssistant::main->GetSlot(x, y);
    Slot* far = FieldAssistant::main->GetNearSlot(x, y, side);
    if (!near || !far) return Destroy(object);
    far->SetWall(Utils::MirrorSide(side));
    near->SetWall(side);
}
