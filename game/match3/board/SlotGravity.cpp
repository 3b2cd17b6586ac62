#include "game/match3/board/SlotGravity.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/SlotGenerator.h"
#include "game/match3/board/Utils.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Obstacle.h"
#include "game/match3/pieces/Portal.h"
#include "game/match3/pieces/flower/ColoredItem.h"

DESCRIBE(SlotGravity) { type.Base<Component>(); }

void SlotGravity::WhenCreated() {
    slot = Get<Slot>();
    slotForChip = Get<SlotForChip>();
    FieldAssistant::main->allSlotGravities.push_back(this);
}
void SlotGravity::WhenDestroyed() {
    if (FieldAssistant* board = FieldAssistant::main.Get()) std::erase(board->allSlotGravities, Ref<SlotGravity>(this));
}

// A chip may come in. One that is on its way to the cell already, by a belt or a portal, keeps it.
static bool IsOpen(const Slot& slot) { return slot.gravity && !slot.waitChip && !slot.GetChip() && !slot.LockGravity(); }

void SlotGravity::GravityReaction() {
    chip = slotForChip->GetChip();
    if (!chip || slot->locked || chip->collapseToPowerup || chip->LockGravity() || slot->LockGravity()) return;
    if (SlideLeft() || SlideRight()) return;
    Slot* below = slot->bottomSlot;
    if (!below || !IsOpen(*below)) return;
    if (below->passable)
        MoveBottom(below->bottomSlot);
    else
        below->SetChip(chip);
}

bool SlotGravity::MoveBottom(Slot* target) {
    for (; target && IsOpen(*target); target = target->bottomSlot) {
        if (target->passable) continue;
        target->SetChip(chip);
        return true;
    }
    return false;
}

// Sideways only when the way straight down is closed, and nothing else is on its way to that cell.
bool SlotGravity::Slide(Side side) {
    Slot* target = slot->GetNearSlot(side == Side::Left ? Side::BottomLeft : Side::BottomRight);
    if (!SlotSlideReady(target) || SlotIsPortal(slot)) return false;
    if (SlotBlockWall(slot, side) && SlotBlockWall(target, Utils::MirrorSide(side))) return false;
    if (!SlotBlockGravity(slot->bottomSlot)) return false;
    if (target->topSlot && !LockedLine(target) && !NotSlotGeneratorLine(target)) return false;
    target->SetChip(chip);
    return true;
}

bool SlotGravity::SlotIsPortal(const Slot* slot) { return slot->GetPortal() && slot->GetPortal()->isInput; }
bool SlotGravity::SlotBlockWall(const Slot* slot, Side side) { return slot->GetWall(side); }

bool SlotGravity::SlotBlockGravity(const Slot* slot) {
    if (!slot || slot->GetObstacle() || slot->GetBlock() || slot->LockGravity()) return true;   // honey may lie on a bare cell
    Chip* chip = slot->GetChip();
    return chip && !chip->move;
}

bool SlotGravity::SlotSlideReady(const Slot* slot) {
    return slot && IsOpen(*slot) && !slot->passable && !slot->Get<SlotGenerator>() &&
           (!slot->GetPortal() || slot->GetPortal()->isInput);
}

static bool IsLockedFromAbove(const Slot& slot) {
    if (slot.GetObstacle() || slot.GetBlock() || slot.LockGravity() || slot.GetColoredItem()) return true;
    Chip* chip = slot.GetChip();
    return chip && chip->LockGravity();
}

bool SlotGravity::LockedLine(const Slot* start) {
    for (const Slot* at = start; at->topSlot && !at->GetChip(); at = at->topSlot)
        if (IsLockedFromAbove(*at->topSlot)) return true;
    return false;
}

bool SlotGravity::NotSlotGeneratorLine(const Slot* start) {
    for (const Slot* at = start; at && at->topSlot; at = at->topSlot) {
        const Slot* above = at->topSlot;
        if (at->GetChip() || above->Get<SlotGenerator>()) return false;
        Portal* portal = above->GetPortal();
        Slot* source = portal && portal->Connected ? portal->Connected->slot.Get() : nullptr;
        if (source && source->gravity && !source->locked) return false;   // chips arrive through it
    }
    return true;
}
