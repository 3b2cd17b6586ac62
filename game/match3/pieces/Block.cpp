#include "game/match3/pieces/Block.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Slot.h"
#include "game/match3/input/IHandlerVisitor.h"

DESCRIBE(Block) {
    type.Base<Immovable>();
    type.Field("level", &Block::level);
    type.Field("color", &Block::color);
}

void Block::Initialize() { slot->gravity = false; }

bool Block::ProcessMatchNear(int nearId) {
    if (color != -1 && color != nearId) return false;
    TryCrush();
    return true;
}

bool Block::OnPointerClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
void Block::OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) { visitor.OnSwap(this, swapSide); }
