/*
 * Holds earth in its cell by locking swap, match and replacement, and takes it apart through
 * DestroyChipFunction, one call a blow. While LockPower is above zero a call costs only a stone;
 * after that a call reports the jewels and removes the piece. The setters change a count together
 * with its pictures, so blows go through them. The edge is drawn at Initialize and again from
 * Step, when the watch finds it due.
 */
#include "game/match3/pieces/ground/Ground.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/BorderedTile.h"
#include "game/match3/pieces/ice/IceAbility.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/AudioAssistant.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

DESCRIBE(Ground) {
    type.Base<Collectible>();
    type.Fields<&Ground::stones, &Ground::jewels, &Ground::tile>();
    type.Operation(Constants::DESTROY_CHIP_FUNC, &Ground::DestroyChipFunction);
}

void Ground::WhenCreated() {
    Collectible::WhenCreated();
    chip->friable = true;
    chip->SetLockSwap(true);
    chip->SetLockMatch(true);
    chip->SetLockReplace(true);
    if (FieldAssistant* board = FieldAssistant::main.Get()) board->StepWithBoard(this);
}

// --- its look

void Ground::Initialize() {
    SetLockPower(LockPower);
    SetJewels(Jewels);
    DetectBorders();
}
void Ground::SetLockPower(int power) {
    LockPower = std::max(power, 0);
    ShowFirst(stones, LockPower);
}
void Ground::SetJewels(int count) {
    Jewels = std::max(count, 0);
    ShowFirst(jewels, Jewels);
}

void Ground::DetectBorders() {
    if (!tile || !chip->parentSlot) return;
    tile->DetectBorders(chip->X(), chip->Y(), [](int x, int y) {
        // A cell without a chip gives an edge, and so does a strange chip, unless it is under ice:
        // ice joins the earth without a seam.
        const Chip* near = FieldAssistant::main->GetChip(x, y);
        return !near || (near->id != Constants::Ground && !near->GetAbility<IceAbility>());
    });
}
void Ground::Step(float seconds) {
    if (watch.IsDue(seconds)) DetectBorders();
}

// --- blows

Routine Ground::DestroyChipFunction(bool /*notify*/) {
    if (LockPower > 0) {
        chip->destroing = false;   // it stays
        SetLockPower(LockPower - 1);
        PoolManager::Show(Constants::BLOCK_CRUSH_EFFECT, object->Position());
        // The blow that takes the last stone ends here, too, so a LockPower of 2 needs three
        // blows: 2 to 1, 1 to 0, then the jewels.
        if (LockPower == 0) chip->SetLockDestroy(false);
        co_return;
    }
    // It lives as long as the routine, across all the waits below.
    BusyHold busy = SessionAssistant::main->Hold(Busy::Matching);
    chip->matching = true;
    for (int left = Jewels; left > 0; --left) {
        // A jewel that the report does not accept costs no pause; its picture goes with
        // SetJewels(0) after the loop.
        if (!CollectItemData::Report(cId, *object, Constants::GROUND_COIN_COLLECT_EFFECT)) continue;
        SetJewels(left - 1);
        co_await Seconds(0.1f);
    }
    SetJewels(0);
    const float crumbling = AnimationExtension::PlayAnimation(chip->animController, "ChipDestroy");
    AudioAssistant::Shot(Constants::CHIP_CRUSH_SOUND);
    co_await Seconds(0.1f);
    chip->ParentRemove();
    // A tenth of a second has passed already, so an animation of 0.5 s leaves 0.4 s; the maximum
    // keeps a shorter one from giving a negative delay.
    Destroy(object, std::max(0.f, crumbling - 0.1f));
}
