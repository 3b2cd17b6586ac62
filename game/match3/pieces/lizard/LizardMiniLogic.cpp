#include "game/match3/pieces/lizard/LizardMiniLogic.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/Utils.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/input/ControlAssistant.h"
#include "game/match3/pieces/lizard/Lizard.h"
#include "game/match3/pieces/lizard/LizardHole.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/match3/view/AnimationExtension.h"
#include "game/match3/view/ChipAnimations.h"

DESCRIBE(LizardMiniLogic) { type.Base<LevelMiniLogic>(); }

void LizardMiniLogic::Initialize(const FieldData& fieldData) {
    LevelMiniLogic::Initialize(fieldData);
    _complete = true;   // their goal counts, not they
    _maxOnField = fieldData.lizardSettings.maxOnField;
    _total = fieldData.lizardSettings.lizardLevelTarget;
    _prevMovesCount = SessionAssistant::MovesCount();
    _bornCount = FieldAssistant::main->GetCachedItemsCount(typeid(Lizard));
    if (FieldAssistant::main->HasCachedItems(typeid(LizardHole))) Run(MainRoutine());
}

void LizardMiniLogic::ResetAll() {
    LevelMiniLogic::ResetAll();
    _maxOnField = _total = _bornCount = _prevMovesCount = 0;
}

// Those in the cells, from the bottom up. A lizard in a crate has none.
static std::vector<Lizard*> FindLizards() {
    std::vector<Lizard*> lizards = FieldAssistant::main->GetCachedItems<Lizard>();
    std::erase_if(lizards, [](const Lizard* lizard) { return lizard->chip->destroing || !lizard->chip->parentSlot; });
    std::ranges::stable_sort(lizards, {}, [](const Lizard* lizard) { return lizard->chip->Y(); });
    return lizards;
}

// --- after each move

Routine LizardMiniLogic::MainRoutine() {
    for (;; co_await NextFrame()) {
        const int moves = SessionAssistant::MovesCount();
        if (_failed || moves <= 0 || SessionAssistant::logic->IsFinished()) continue;
        if (moves >= std::exchange(_prevMovesCount, moves)) continue;

        bool isAtTop = false;
        {
            InputLock locked;
            co_await Utils::WaitFor([] { return SessionAssistant::main->CanIWait(); }, 0.15f);
            if (SessionAssistant::logic->IsFinished()) continue;
            BusyHold animate = SessionAssistant::main->Hold(Busy::Animate), matching = SessionAssistant::main->Hold(Busy::Matching);
            isAtTop = !Climb();
            co_await Until([this] { return _movingCounter == 0; });
            const int onField = FieldAssistant::main->GetCachedItemsCount(typeid(Lizard));
            AddLizardOnField(std::min(_maxOnField - onField, _total - _bornCount));
        }
        if (!isAtTop) continue;
        co_await Until([] { return SessionAssistant::main->CanIFinish(); });   // the last piece of a goal may be on its way
        if (HasCanRunAwayLizards()) ForceFailLevel();
    }
}

static bool MayClimb(const Chip& lizard, const Slot& to) {
    const Slot& from = *lizard.parentSlot->slot;
    const Chip* other = to.GetChip();
    if (SessionAssistant::IsSlotLocked(to, false) || from.locked || from.LockGravity() || from.LockSwap() || to.LockGravity()) return false;
    if (lizard.LockGravity() || lizard.LockSwap()) return false;
    return !other || other->chipType == Chip::EMPTY_CHIP_TYPE || (other->chipType != Chip::LIZARD_CHIP_TYPE && !other->LockGravity());
}

bool LizardMiniLogic::Climb() {
    bool foundCells = true;
    for (const Lizard* lizard : FindLizards()) {
        Slot* above = lizard->chip->parentSlot->slot->topSlot;
        if (!above) foundCells = false;
        else if (MayClimb(*lizard->chip, *above)) Run(Swap(lizard->chip, above));
    }
    return foundCells;
}

static void PutInto(Slot& slot, Chip* chip) {
    if (chip) {
        chip->object->SetPosition(slot.object->Position());
        chip->movementID = SessionAssistant::main->GetMovementID();
    }
    slot.SetChip(chip);
}
static void Exchange(Slot& from, Slot& to) {
    Chip *lizard = from.GetChip(), *other = to.GetChip();
    PutInto(to, lizard);
    PutInto(from, other);
}

// With what stands there. A cell that only looks taken is free.
Routine LizardMiniLogic::Swap(Ref<Chip> lizard, Ref<Slot> target) {
    Ref<Slot> home = lizard->parentSlot->slot;
    if (Chip* chip = target->GetChip(); chip && chip->chipType == Chip::EMPTY_CHIP_TYPE) chip->HideChip();
    Ref<Chip> other = target->GetChip();
    BusyHold moving = _movingCounter.Hold(), keptBelow = home->waitChip.Hold(), keptAbove = target->waitChip.Hold();
    BusyHold climbing = lizard->swappingAnim.Hold(), sinking = other ? other->swappingAnim.Hold() : BusyHold();
    AnimationExtension::PlayAnimation(lizard->animController, AnimationAssistant::GetSwapAnimation(Side::Top));
    const Vec3 from = home->object->Position(), to = target->object->Position();
    for (float time = 0; time < swapDuration; time += FrameSeconds()) {
        if (lizard) lizard->object->SetPosition(Lerp(from, to, time / swapDuration));
        if (other) other->object->SetPosition(Lerp(to, from, time / swapDuration));
        co_await NextFrame();
    }
    if (!home || !target) co_return;   // the level was left
    if (home->GetChip() == lizard && lizard) Exchange(*home, *target);
    SessionAssistant::SetEventCount(SessionAssistant::EventCount() + 1);
}

// --- new ones

static bool MayGiveWay(const Slot& slot) {
    const Chip* chip = slot.GetChip();
    return !chip || (!slot.LockReplace() && !chip->LockReplace() && SessionAssistant::logic->CanReplaceItem(chip->id));
}

// Each hole has one chance, and what stands on it may have to stay.
void LizardMiniLogic::AddLizardOnField(int count) {
    std::vector<LizardHole*> holes = FieldAssistant::main->GetCachedItems<LizardHole>(), chosen;
    Utils::RandomMigrate(chosen, holes, count);
    for (const LizardHole* hole : chosen) {
        Slot& slot = *hole->slot;
        if (!MayGiveWay(slot)) continue;
        if (Chip* chip = slot.GetChip()) chip->HideChip();
        const int colour = hole->color == -1 ? ChipSet::GetRandomSimpleChipId() : hole->color;
        Chip* lizard = FieldAssistant::main->GetNewLizard(slot.x, slot.y, slot.object->Position(), colour);
        if (!lizard) continue;
        ++_bornCount;
        if (lizard->animations) lizard->animations->PlayAppearAnimation(lizard->animController);
    }
}

// --- away, and back again

bool LizardMiniLogic::HasCanRunAwayLizards() const {
    return std::ranges::any_of(FindLizards(), [](const Lizard* lizard) {
        for (int y = lizard->chip->Y() + 1; y < FieldAssistant::height(); ++y)
            if (FieldAssistant::main->GetSlot(lizard->chip->X(), y)) return false;
        return true;
    });
}

void LizardMiniLogic::ForceFailLevel() {
    if (SessionAssistant::logic->IsFinished() || std::exchange(_failed, true)) return;
    Run(FailRoutine());
}

Routine LizardMiniLogic::FailRoutine() {
    SessionAssistant::main->isPlaying = false;
    ControlAssistant::LockInput();   // until the level goes on
    co_await Seconds(0.5f);
    co_await LevelLogic::RunTaskLogics(&IMatch3TaskLogic::LizzardRunAwayRoutine);
}

// The lowest first: otherwise two in one column would only change places.
void LizardMiniLogic::MoveLizardsDown(int steps) {
    _failed = false;
    for (const Lizard* lizard : FindLizards())
        for (int step = 0; step < steps; ++step) {
            Slot& from = *lizard->chip->parentSlot->slot;
            Slot* below = FieldAssistant::main->GetSlot(from.x, from.y - 1);
            if (!below || below->LockSwap() || SessionAssistant::IsSlotLocked(*below, true)) break;
            if (below->GetChip() && below->GetChip()->LockSwap()) break;
            Exchange(from, *below);
        }
}
