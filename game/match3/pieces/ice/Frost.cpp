/*
 * Freezes the four straight neighbours of a cell with the same strength of ice: a chip gets a
 * layer of it, a bare cell a dummy chip with a shell. Cells outside the board and those that
 * SlotClear refuses are passed over, and the middle cell is left to the caller.
 */
#include "game/match3/pieces/ice/Frost.h"

#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/ContentAssistant.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/pieces/crate/BlockAbility.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/pieces/ice/IceAbility.h"
#include "game/match3/pieces/ropes/LockAbility.h"

using Match3Engine::Constants;

bool Frost::SlotClear(const Slot& slot) {
    return !slot.GetAbility<BlockAbility>() && !slot.GetAbility<HoneyAbility>() && !slot.GetBlock() && !slot.GetObstacle();
}

void Frost::Burst(int x, int y, Vec3 place, const std::function<bool(const Chip&)>& isSpared) {
    FieldAssistant& board = *FieldAssistant::main.Get();
    ContentAssistant::main->GetItem(Constants::FROST_BOOM_EFFECT, place);
    for (auto [dx, dy] : {CellOffset{0, -1}, {-1, 0}, {1, 0}, {0, 1}}) {
        Slot* slot = board.GetSlot(x + dx, y + dy);
        if (!slot || !SlotClear(*slot)) continue;
        Chip* chip = slot->GetChip();
        if (!chip) {
            const bool isKept = slot->waitChip;   // somebody comes in by a portal
            // A dummy in a cell that expects a chip would take the place of the one that is
            // coming.
            if (!isKept) board.GetNewDummyChip(slot->x, slot->y, {.shellPow = kPower});
            continue;
        }
        const bool isCovered = chip->GetAbility<IceAbility>() || chip->GetAbility<LockAbility>();
        // The test for an empty function comes first, because calling one throws.
        if (!isCovered && !(isSpared && isSpared(*chip))) board.AddLayer(Constants::ICE_ABILITY, *chip, {.ice = kPower});
    }
}
