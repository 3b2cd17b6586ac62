#include "game/match3/board/SlotGenerator.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/Block.h"

DESCRIBE(SlotGenerator) {
    type.Base<Component>();
    type.Field<&SlotGenerator::delay>();
}

void SlotGenerator::WhenCreated() {
    slot = Get<Slot>();
    slotForChip = Get<SlotForChip>();
    FieldAssistant::main->allSlotGenerators.push_back(this);
}
void SlotGenerator::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get())
        std::erase(board->allSlotGenerators, Ref<SlotGenerator>(this));
}

void SlotGenerator::Generate(double boardTime) {
    if (!automatic && slot->y != FieldAssistant::height() - 1) return Destroy(this);
    if (slotForChip->GetChip() || slot->waitChip || slot->GetBlock() || slot->LockGravity()) return;
    if (boardTime < lastTime + delay) return;
    lastTime = boardTime;
    Chip* born = FieldAssistant::main->GetNewRandomChip(slot->x, slot->y, object->Position() + Vec3(0, 0.2f, 0));
    OnChipGenerated.Raise(born, this);
}
