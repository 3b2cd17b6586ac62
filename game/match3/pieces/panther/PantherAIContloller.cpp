#include "game/match3/pieces/panther/PantherAIContloller.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/Utils.h"
#include "game/match3/pieces/crate/BlockAbility.h"
#include "game/match3/pieces/panther/Panther.h"
#include "game/match3/pieces/panther/PantherPathAbility.h"
#include "game/match3/pieces/panther/PantherTargetAbility.h"

using Match3Engine::Core::EventSystem::EventManager;

DESCRIBE(PantherAIContloller) { type.Base<Component>(); }

void PantherAIContloller::WhenCreated() {
    _owner = Get<Panther>();
    EventManager::AddHandler(this);
}
void PantherAIContloller::WhenStarted() { LookAhead(); }
void PantherAIContloller::WhenDestroyed() { EventManager::RemoveHandler(this); }

// --- the path

static Slot* NextOnPath(const Slot* slot) {
    const auto* path = slot ? slot->GetAbility<PantherPathAbility>() : nullptr;
    return path ? slot->GetNearSlot(path->Direction()) : nullptr;
}

static bool IsOpen(const Slot& slot) {
    if (slot.locked || slot.GetBlock() || slot.GetAbility<BlockAbility>() || slot.GetChip()) return false;
    return !slot.LockSwap() || slot.GetAbility<PantherTargetAbility>();
}

Slot* PantherAIContloller::Here() const { return _owner->parentSlot ? _owner->parentSlot->slot.Get() : nullptr; }

bool PantherAIContloller::IsWayFree() const {
    const Slot* next = NextOnPath(Here());
    return next && IsOpen(*next);
}

void PantherAIContloller::LookAhead() const {
    const Slot *here = Here(), *next = NextOnPath(here);
    if (next) _owner->Look(Vec2(next->object->Position() - here->object->Position()));
}

// --- the walk

void PantherAIContloller::OnChipDestroy(Slot* targetSlot) {
    if (_walk.IsRunning()) return;
    if (targetSlot && targetSlot->GetAbility<PantherPathAbility>() && IsWayFree()) {
        _wait.Stop();
        _walk = Run(Walk());
    } else if (!_wait.IsRunning()) {
        _wait = Run(WaitForBoard());
    }
}

// What was in the way may have fallen down, and nothing come after it.
Routine PantherAIContloller::WaitForBoard() {
    co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.15f);
    if (IsWayFree()) _walk = Run(Walk());
}

Routine PantherAIContloller::Walk() {
    BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
    for (Ref<Slot> next = NextOnPath(Here()); next && IsOpen(*next); next = NextOnPath(next)) {
        co_await _owner->MoveToRoutine(next);
        if (auto* target = next->GetAbility<PantherTargetAbility>()) {
            target->Collect();
            break;
        }
    }
    LookAhead();
}
