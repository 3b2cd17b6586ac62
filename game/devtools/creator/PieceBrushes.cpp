/*
 * Paints and takes away what stands in or under a cell: boxes, stones, grass, ground, flowerbeds,
 * hidden objects and lizards. Each DoAction first marks the level as changed, then works on the
 * cell, in several cases after making room for the new tenant. Boxes, grass and lizards are held
 * twice, as a number in the plan and as a piece on the board, and the next click goes by the
 * plan's number, so both have to change together.
 */
#include "game/devtools/creator/PieceBrushes.h"

#include "engine/base/Describe.h"
#include "game/devtools/creator/CreatorFieldAssistant.h"
#include "game/devtools/creator/CreatorSlot.h"
#include "game/match3/pieces/Block.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/lizard/LizardHole.h"

using Match3Engine::Constants;

DESCRIBE(BlockAction) {
    type.Base<BaseCreatorAction>();
    type.Fields<&BlockAction::isStone, &BlockAction::level>();
}
DESCRIBE(RemoveBlockAction) { type.Base<BaseCreatorAction>(); }
DESCRIBE(GrassAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&GrassAction::level>();
}
DESCRIBE(GroundAction) { type.Base<BaseCreatorAction>(); }
DESCRIBE(GroundDiamondAction) { type.Base<BaseCreatorAction>(); }
DESCRIBE(OccupantAction) { type.Base<BaseCreatorAction>(); }
DESCRIBE(FlowerbedAction) {
    type.Base<BaseCreatorAction>();
    type.Field<&FlowerbedAction::chipType>();
}
DESCRIBE(GnomeAction) {
    type.Base<BaseCreatorAction>();
    type.Field("gnomeType", &GnomeAction::type);   // "type" names the component
}
DESCRIBE(RemoveGnomeAction) { type.Base<BaseCreatorAction>(); }
DESCRIBE(LizardAction) {
    type.Base<BaseCreatorAction>();
    type.Fields<&LizardAction::creatorActionType, &LizardAction::lizardId, &LizardAction::lizardPlus>();
}

// --- boxes and stones

// Whatever stands outside of the level would be gone with the next loading.
static bool IsInLevel(const CreatorSlot& cell) { return CreatorFieldAssistant::main->GetSlot(cell.X(), cell.Y()) != nullptr; }

void BlockAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (!IsInLevel(cell)) return;
    cell.MakeRoomFor(CreatorSlot::Tenant::Box);
    int& strength = Plan().blocks(cell.X(), cell.Y());
    // The piece is looked for just when the plan has a strength. If either is missing, the click
    // starts afresh with strength 1.
    Block* block = strength != 0 ? cell.Find<Block>() : nullptr;
    if (!block) {
        strength = 1;
        return cell.AddBlock(isStone, 1);
    }
    // Raises the plan's number through the reference and gives the piece the same one. With three
    // sprites a box of strength 2 becomes 3 and is set up again; the next click makes 4, for which
    // there is no sprite, so it is removed.
    block->level = ++strength;
    if (strength <= static_cast<int>(block->sprites.size())) block->Initialize();
    else cell.RemoveBlock();
}

void RemoveBlockAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (Plan().GetSlot(cell.X(), cell.Y()) && Plan().blocks(cell.X(), cell.Y()) != 0) cell.RemoveBlock();
}

// --- what lies below

void GrassAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (!Plan().GetSlot(cell.X(), cell.Y())) return;
    int& height = Plan().jellies(cell.X(), cell.Y());
    cell.Remove<Jelly>();
    // A new piece is put down at each click, even at the one that ends with bare ground, because
    // the number of sprites, and so the greatest height, is read from the piece. With two sprites
    // the heights run 0, 1, 2 and 0 again.
    auto* grass = cell.Put<Jelly>(Constants::JELLY, Constants::JELLY);
    if (!grass) return;
    if (++height > static_cast<int>(grass->sprites.size())) {
        height = 0;
        // Leaves before SetJelly, so the slot is not given a piece that is being destroyed.
        return DestroyNow(grass->object);
    }
    grass->slot = cell.Slot();
    grass->level = height;
    cell.Slot()->SetJelly(grass);
    grass->Initialize();
}

void GroundAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (!IsInLevel(cell)) return;
    // Room is needed just for laying ground; a cell that has it already is clicked to lose it.
    if (!cell.hasGround) cell.MakeRoomFor(CreatorSlot::Tenant::Earth);
    cell.AddOrRemoveGround();
}
void GroundDiamondAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    cell.AddOrRemoveGroundDiamond();
}
void OccupantAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    cell.AddOrRemoveOccupant();
}

void FlowerbedAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    if (!IsInLevel(cell)) return;
    if (!cell.hasFlowerbed) cell.MakeRoomFor(CreatorSlot::Tenant::Flowerbed);
    cell.AddOrRemoveFlowerbed(static_cast<int>(chipType));
}
void GnomeAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    cell.AddHiddenObject(type);
}
void RemoveGnomeAction::DoAction(CreatorSlot& cell) {
    MarkChanged();   // or the next level would come without a question
    cell.RemoveHiddenObject();
}

// --- lizards

void LizardAction::DoAction(CreatorSlot& cell) {
    MarkChanged();
    // The brush's mode and the plan's present value together decide the wish; for Nothing the cell
    // stays as it is.
    if (Wish wish = WishOf(creatorActionType, Plan().lizard(cell.X(), cell.Y())); wish != Wish::Nothing) SetLizard(wish == Wish::Put, cell);
}
void LizardAction::SetLizard(bool value, CreatorSlot& cell) {
    auto& isThere = Plan().lizard(cell.X(), cell.Y());
    // Putting a lizard where one is, or removing one where none is, ends here, so AddLizard is not
    // called twice for the same lizard.
    if (value == (isThere != 0) || !IsInLevel(cell)) return;
    if (!value) return cell.RemoveLizard();
    cell.MakeRoomFor(CreatorSlot::Tenant::Lizard);
    // Writes into the plan through the reference, so the next click finds the lizard there.
    isThere = true;
    cell.AddLizard(lizardId, lizardPlus);
}
