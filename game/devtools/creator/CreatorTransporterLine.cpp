/*
 * Marks a cell of a belt with its colour and step number, and stands between callers and the chip
 * in that cell. Draw clones a segment under the cell's object and hands the copy its cell through
 * SetParams, which colours the background and writes the number. The piece holds no chip itself:
 * GetChip and SetChip pass through to the slot.
 */
#include "game/devtools/creator/CreatorTransporterLine.h"

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "engine/ui/UIText.h"
#include "game/devtools/creator/TransporterLinesCore.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/Utils.h"

DESCRIBE(CreatorTransporterLine) { type.Base<Immovable>(); }

void CreatorTransporterLine::WhenCreated() {
    Immovable::WhenCreated();
    Substrate = object->GetBelow<SpriteRenderer>(Inactive::Included);
    TextArea = object->GetBelow<UIText>(Inactive::Included);
}
void CreatorTransporterLine::WhenStarted() {
    // Hands the slot its own chip again, so the chip stays and just the gravity is worked out
    // anew.
    if (slot) SetChip(slot->GetChip());
}

void CreatorTransporterLine::Draw(const CreatorTransporterLine& segment, int lineId, Slot& cell, int step, bool locked) {
    CreatorTransporterLine* piece = Clone(&segment, cell.object);
    piece->object->SetLocalPosition({});
    piece->SetParams(lineId, cell, TransporterLinesCore::Init->ColorOf(lineId, true), step, locked);
}

void CreatorTransporterLine::SetParams(int lineId, Slot& cell, Color color, int step, bool locked) {
    LineId = lineId;
    slot = &cell;
    LineColor = color;
    LineStep = step;
    Locked = locked;
    // Comes after LineId is set, because SetColor looks the colour up by it.
    SetColor(locked);
    if (TextArea) TextArea->text = std::to_string(step);
}
void CreatorTransporterLine::SetColor(bool locked) {
    if (Substrate) Substrate->color = TransporterLinesCore::Init->ColorOf(LineId, locked);
}

Chip* CreatorTransporterLine::GetChip() const { return slot ? slot->GetChip() : nullptr; }
void CreatorTransporterLine::SetChip(Chip* chip) {
    // Needs a slot, unlike GetChip, which answers null without one.
    if (chip != slot->GetChip()) slot->SetChip(chip);
    // An empty slot has gravity; one whose chip locks gravity has none.
    slot->gravity = !chip || !chip->LockGravity();
}

Side CreatorTransporterLine::GetNeighborSide(const Slot& other) const {
    for (Side side : Utils::allSides)
        if (slot->GetNearSlot(side) == &other) return side;
    return Side::Null;
}
