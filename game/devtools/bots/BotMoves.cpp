// What the bot could do now: lines, then bombs and rainbows.

#include <algorithm>

#include "game/devtools/bots/Bot.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"

using Match3Engine::Constants;

Bot::Candidates Bot::FindCandidates() const {
    Candidates moves;
    for (const Move& move : SessionAssistant::main->FindMoves()) {
        if (!move.solution) continue;
        moves.push_back({move, {}});
        moves.back().potencial += BombCost * std::max(0, move.solution->count - 3);
    }
    for (const Candidates& powerups : {FindBombMoves(), FindRainbowMoves()}) moves.insert(moves.end(), powerups.begin(), powerups.end());
    std::erase_if(moves, [this](const Candidate& move) {
        return std::ranges::any_of(refused, [&](const Candidate& each) {
            return each.fromX == move.fromX && each.fromY == move.fromY && each.toX == move.toX && each.toY == move.toY;
        });
    });
    return moves;
}

static Bot::Candidate PowerupMove(const Slot& from, const Slot& to, int id, std::vector<Ref<Slot>> area) {
    const int count = static_cast<int>(area.size());
    Bot::Candidate move;
    static_cast<Move&>(move) = {.fromX = from.x,
                                .fromY = from.y,
                                .toX = to.x,
                                .toY = to.y,
                                .solution = Solution{.count = count, .id = id, .x = to.x, .y = to.y},
                                .potencial = count,
                                .powerup = true};
    move.area = std::move(area);
    return move;
}

static Bot::Candidate BombMove(const Slot& from, const Slot& to, int radius) {
    std::vector<Ref<Slot>> area;
    for (CellOffset cell : Constants::GetExplosionMap(radius))
        if (Slot* slot = FieldAssistant::main->GetSlot(to.x + cell.x, to.y + cell.y)) area.push_back(slot);
    return PowerupMove(from, to, -1, std::move(area));
}

// The cell of a chip that may move; none when something holds it.
static const Slot* FreeCellOf(const Chip* chip) {
    const Slot* slot = chip && chip->parentSlot ? chip->parentSlot->slot.Get() : nullptr;
    return slot && !SessionAssistant::IsSlotLocked(*slot, false) ? slot : nullptr;
}

template <class Visit>
static void EachSwap(const Slot& from, Visit&& visit) {
    for (Side side : Utils::straightSides) {
        const Slot* near = from.GetNearSlot(side);
        if (near && SessionAssistant::CanMakeSwap(from.x, from.y, near->x, near->y)) visit(*near);
    }
}

Bot::Candidates Bot::FindBombMoves() {
    const std::vector<Bomb*> bombs = FieldAssistant::main->GetCachedItems<Bomb>();
    Candidates moves;
    for (const Bomb* bomb : bombs)
        if (const Slot* slot = FreeCellOf(bomb)) moves.push_back(BombMove(*slot, *slot, bomb->Radius));
    for (const Bomb* bomb : bombs)
        if (const Slot* slot = FreeCellOf(bomb)) EachSwap(*slot, [&](const Slot& near) { moves.push_back(BombMove(*slot, near, bomb->Radius)); });
    return moves;
}

Bot::Candidates Bot::FindRainbowMoves() {
    Candidates moves;
    for (const Rainbow* rainbow : FieldAssistant::main->GetCachedItems<Rainbow>()) {
        const Slot* slot = FreeCellOf(rainbow->GetChip());
        if (!slot) continue;
        EachSwap(*slot, [&](const Slot& near) {
            const int id = near.GetChip()->id;
            std::vector<Ref<Slot>> area;
            for (auto& chip : FieldAssistant::main->allChips)
                if (chip && chip->id == id && chip->parentSlot) area.push_back(chip->parentSlot->slot);
            moves.push_back(PowerupMove(*slot, near, id, std::move(area)));
        });
    }
    return moves;
}

const Bot::Candidate* Bot::FindBestMove(const Candidates& moves) {
    return moves.empty() ? nullptr : &*std::ranges::max_element(moves, {}, &Candidate::potencial);
}
