#include "game/match3/input/SwapAnswer.h"

#include <fmt/format.h>

#include "game/match3/board/Chip.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/pieces/Block.h"

// In the order of the reasons. {} is who holds it.
static constexpr const char* kSentences[] = {
    "it can: a line comes of it",
    "it can: a power-up goes off",
    "it can: every swap stands now",
    "no line comes of it",
    "the board ends there, or a wall stands",
    "{} holds its neighbour",
    "{} closes the cell there",
    "something is on its way there",
    "nobody plays now",
    "something still bursts",
    "it is in no cell",
    "it is on its way itself",
    "{} holds it",
    "{} closes its cell",
    "this lesson teaches another swap",
};

std::string SwapAnswer::ToString() const { return fmt::format(fmt::runtime(kSentences[reason]), holder); }

SwapClaim SwapClaim::Of(const SlotForChip& holder, const Chip* partner) {
    if (!holder.GetChip()) return {};
    switch (holder.GetChip()->powerup) {
        case Chip::PowerupType::Bomb: return {{}, true};
        case Chip::PowerupType::Rainbow:
            return {{}, partner && partner->powerup != Chip::PowerupType::SwapRocket && partner->bonus != Chip::BonusType::Bonus};
        case Chip::PowerupType::SwapRocket: return {};
        case Chip::PowerupType::None: break;
    }
    auto line = holder.MatchAnaliz();
    return {line, line.has_value()};
}

namespace {

// The chips of two cells belong to each other's for as long as this lives. Nobody sees or hears of it.
class Tried {
 public:
    Tried(SlotForChip& a, SlotForChip& b) : a(a), b(b) { Exchange(true); }
    ~Tried() { Exchange(false); }

 private:
    void Exchange(bool isSwapped) {
        std::swap(a.chip, b.chip);
        for (SlotForChip* holder : {&a, &b}) {
            if (!holder->chip) continue;
            holder->chip->parentSlot = holder;
            holder->chip->swapping = isSwapped;
        }
    }
    SlotForChip &a, &b;
};

std::string HolderOf(const AbilityRoot& root) {
    for (const Ability* layer : root.GetAbility())
        if (layer->_lockSwap) return layer->object->name;
    return root.object->name;
}

// Whether both would be free to change places.
std::optional<SwapAnswer> WhatHolds(const Chip& chip, SwapAnswer::Reason held, SwapAnswer::Reason moves) {
    if (chip.LockSwap()) return SwapAnswer{held, HolderOf(chip)};
    if (chip.swapping || chip.move || chip.swappingAnim) return SwapAnswer{moves, {}};
    return {};
}
std::optional<SwapAnswer> WhatHolds(const Slot& slot, SwapAnswer::Reason held, SwapAnswer::Reason moves) {
    if (slot.GetBlock()) return SwapAnswer{held, slot.GetBlock()->object->name};
    if (slot.LockSwap() || SessionAssistant::IsSlotLocked(slot, false)) return SwapAnswer{held, HolderOf(slot)};
    if (slot.waitChip) return SwapAnswer{moves, {}};
    return {};
}

}   // namespace

SwapAnswer SwapAnswer::AskSwap(Chip& chip, Side side) {
    const SessionAssistant& session = *SessionAssistant::main.Get();
    Slot* slot = chip.parentSlot ? chip.parentSlot->slot.Get() : nullptr;
    if (!session.isPlaying) return {NotPlaying, {}};
    if (session.matching > 0) return {BoardBursts, {}};
    if (!slot) return {InNoCell, {}};
    if (auto answer = WhatHolds(chip, ChipHeld, ChipMoves)) return *answer;
    if (auto answer = WhatHolds(*slot, CellHeld, ChipMoves)) return *answer;

    Slot* target = slot->GetNearSlot(side);
    if (!target) return {EdgeOrWall, {}};
    if (auto answer = WhatHolds(*target, NeighbourCellHeld, NeighbourMoves)) return *answer;
    Chip* other = target->GetChip();
    if (other)
        if (auto answer = WhatHolds(*other, NeighbourHeld, NeighbourMoves)) return *answer;

    const AnimationAssistant& animation = *AnimationAssistant::main.Get();
    if (other && !animation.IsTaught(chip, *other)) return {NotTaught, {}};
    const bool mix = other && chip.powerup == other->powerup && chip.powerup != Chip::PowerupType::None && chip.powerup != Chip::PowerupType::SwapRocket;
    if (mix) return {PowerUp, {}};
    const Tried tried(*slot->slotForChip, *target->slotForChip);
    const SwapClaim there = SwapClaim::Of(*target->slotForChip, other), here = SwapClaim::Of(*slot->slotForChip, &chip);
    if (there.line || here.line) return {Line, {}};
    if (there.stands || here.stands) return {PowerUp, {}};
    return {animation.forceSwap ? EverySwapStands : NoLine, {}};
}
