/*
 * Runs the state of a level in play: the busy counters, the rules and the checks on single cells.
 * Reset clears the counters before a board is built, and StartSession then attaches new rules to
 * the finished board. Moves and events are stored in those rules, and listeners are told from
 * here.
 */
#include "game/match3/engine/SessionAssistant.h"

#include "engine/base/Describe.h"
#include "game/match3/engine/Chip.h"
#include "game/match3/engine/FieldAssistant.h"
#include "game/match3/engine/PoolManager.h"
#include "game/match3/engine/Slot.h"
#include "game/match3/rules/CollectLevelLogic.h"

DESCRIBE(SessionAssistant) {
    type.Base<Component>();
    type.Field("pool", &SessionAssistant::pool);
}

// The session created last becomes the main one.
void SessionAssistant::WhenCreated() { main = this; }

BusyHold SessionAssistant::Hold(Busy busy) {
    switch (busy) {
        case Busy::Animate: return animate.Hold();
        case Busy::Matching: return matching.Hold();
        case Busy::Gravity: return gravity.Hold();
        case Busy::Processing: return processing.Hold();
    }
    return {};
}

int SessionAssistant::EventCount() { return logic ? logic->EventCount : 0; }
void SessionAssistant::SetEventCount(int value) {
    logic->EventCount = value;
    OnEventCountWasChanged->Raise();
}

int SessionAssistant::MovesCount() { return logic ? logic->MovesCount() : 0; }
void SessionAssistant::SetMovesCount(int value) {
    int before = MovesCount();
    // The same value raises no event, unlike in SetEventCount.
    if (!logic || value == before) return;
    logic->SetMovesCount(value);
    OnMovesCountWasChanged->Raise(before, value);
}

void SessionAssistant::StartSession() {
    // The old rules go at once, so they never sit on the object beside the new ones.
    if (logic) DestroyNow(logic.Get().Get());
    logic = object->Add<CollectLevelLogic>();
    // Reads the data of the board, so the board must exist by now.
    logic->Initialize(FieldAssistant::main->fieldData);
    isPlaying = true;
}

void SessionAssistant::Reset() {
    SessionAssistant* session = main.Get();
    // Without a session there is nothing to reset.
    if (!session) return;
    for (BusyCounter* counter : {&session->animate, &session->matching, &session->gravity, &session->processing})
        counter->Reset();
    session->changes = session->lastMovementId = 0;
    session->isPlaying = true;
}

bool SessionAssistant::IsSlotLocked(const Slot& slot, bool withoutTransporters) {
    const Field& field = *FieldAssistant::main->field;
    int x = slot.x, y = slot.y;
    // One layer of a block, lock or honey is enough to lock the cell. Belts count only when the
    // caller asks for it.
    return slot.locked || field.blocks(x, y) >= 1 || field.lockchip(x, y) >= 1 || field.honey(x, y) >= 1 ||
           (withoutTransporters && field.transporters(x, y) > 0);
}

bool SessionAssistant::CanReplaceChip(const Slot& slot, Which which) {
    const Chip* chip = slot.GetChip();
    // An empty cell fails first, which keeps the later tests from using a null chip.
    if (!chip || chip->matching || slot.LockReplace() || chip->LockReplace()) return false;
    return !IsSlotLocked(slot, which.withoutTransporters) && (!which.simple || chip->chipType == Chip::BERRY_CHIP_TYPE);
}
