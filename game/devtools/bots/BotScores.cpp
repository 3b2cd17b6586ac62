// What each move would be good for. A score is added for every piece that it reaches.

#include <algorithm>

#include "game/devtools/bots/Bot.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/Stone.h"
#include "game/match3/pieces/bottles/Bottle.h"
#include "game/match3/pieces/flowerbed/Flowerbed.h"
#include "game/match3/pieces/ground/Ground.h"
#include "game/match3/pieces/honey/HoneyAbility.h"
#include "game/match3/pieces/ice/IceAbility.h"
#include "game/match3/pieces/lizard/Lizard.h"
#include "game/match3/pieces/ropes/Lock.h"
#include "game/match3/rules/CollectLevelLogic.h"

using Match3Engine::Constants;

template <class Piece>
static bool IsOnBoard() { return FieldAssistant::main->HasCachedItems(typeid(Piece)); }

void Bot::ScoreMoves(Candidates& moves) const {
    for (auto& goal : collectLogic->TaskList)
        if (goal->Collected() < goal->Need()) CalcMovesPotencialForChipsCollect(moves, goal->TargetId, ChipCost);
    if (IsOnBoard<Gnome>()) CalcMovesPotencialForGnomesCollect(moves, GrassCost);
    if (IsOnBoard<Juice>()) CalcMovesPotencialForJuiceCollect(moves, JuiceCost);
    if (IsOnBoard<Block>()) CalcMovesPotencialForSimpleBlockDestroy(moves, {}, BlockCost);
    if (IsOnBoard<Stone>()) CalcMovesPotencialForStoneDestroy(moves, StoneCost);
    auto isA = []<class Kind>(Kind*) { return [](const Slot& slot) { return dynamic_cast<const Kind*>(slot.GetBlock()) != nullptr; }; };
    if (IsOnBoard<Flowerbed>()) CalcMovesPotencialForSimpleBlockDestroy(moves, isA(static_cast<Flowerbed*>(nullptr)), FlowerbedCost - BlockCost);
    if (IsOnBoard<Bottle>()) CalcMovesPotencialForSimpleBlockDestroy(moves, isA(static_cast<Bottle*>(nullptr)), BottleCost - BlockCost);
    if (IsOnBoard<Lock>()) CalcMovesPotencialForLockDestroy(moves, LockCost);
    if (IsOnBoard<Ground>()) {
        auto hasJewels = [](const Slot& slot) {
            const Chip* chip = slot.GetChip();
            const Ground* ground = chip && chip->id == Constants::Ground ? chip->Get<Ground>() : nullptr;
            return ground && ground->Jewels > 0;
        };
        CalcMovesPotencialForBlockDestroy(moves, {}, hasJewels, hasJewels, JewelCost);
    }
    if (IsOnBoard<HoneyAbility>()) {
        auto hasHoney = [](const Slot& slot) { return slot.GetAbility<HoneyAbility>() != nullptr; };
        CalcMovesPotencialForBlockDestroy(moves, {}, hasHoney, hasHoney, HoneyCost);
    }
    if (IsOnBoard<Lizard>()) CalcMovesPotencialForLizardFalling(moves, LizardFallCost);
}

// --- the cells around a line

// visit(x, y): those of the line, without its middle.
template <class Visit>
static void EachLineCell(const Solution& line, Visit&& visit) {
    for (int x = line.x - line.negH; line.h && x <= line.x + line.posH; ++x)
        if (x != line.x) visit(x, line.y);
    for (int y = line.y - line.negV; line.v && y <= line.y + line.posV; ++y)
        if (y != line.y) visit(line.x, y);
}
template <class Visit>
static void EachFlankCell(const Solution& line, Visit&& visit) {
    EachLineCell(line, [&](int x, int y) {
        const bool isHorizontal = y == line.y;
        visit(isHorizontal ? x : x + 1, isHorizontal ? y + 1 : y);
        visit(isHorizontal ? x : x - 1, isHorizontal ? y - 1 : y);
    });
}
template <class Visit>
static void EachEndCell(const Solution& line, Visit&& visit) {
    visit(line.x - line.negH - 1, line.y);
    visit(line.x + line.posH + 1, line.y);
    visit(line.x, line.y - line.negV - 1);
    visit(line.x, line.y + line.posV + 1);
}

// Counts cells that exist and meet a condition; without one, none.
class CellCount {
 public:
    explicit CellCount(const Bot::SlotCondition& condition) : condition(condition) {}
    void operator()(int x, int y) {
        const Slot* slot = condition ? FieldAssistant::main->GetSlot(x, y) : nullptr;
        found += slot && condition(*slot);
    }
    int found = 0;

 private:
    const Bot::SlotCondition& condition;
};

static int CountInArea(const Bot::Candidate& move, const Bot::SlotCondition& condition) {
    return static_cast<int>(std::ranges::count_if(move.area, [&](const Ref<Slot>& slot) { return slot && condition(*slot); }));
}
static int CountInLine(const Solution& line, const Bot::SlotCondition& condition) {
    CellCount count(condition);
    count(line.x, line.y);
    EachLineCell(line, [&](int x, int y) { count(x, y); });
    return count.found;
}
static int CountBesideLine(const Solution& line, const Bot::SlotCondition& condition) {
    CellCount count(condition);
    EachFlankCell(line, [&](int x, int y) { count(x, y); });
    EachEndCell(line, [&](int x, int y) { count(x, y); });
    return count.found;
}

// --- goals

void Bot::AddChipIn(std::vector<Chip*>& chips, int x, int y, int id) {
    Chip* chip = FieldAssistant::main->GetChip(x, y);
    if (chip && chip->id == id && std::ranges::find(chips, chip) == chips.end()) chips.push_back(chip);
}
void Bot::AddChipsNear(std::vector<Chip*>& chips, int x, int y, int id) {
    for (auto [dx, dy] : {CellOffset{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) AddChipIn(chips, x + dx, y + dy, id);
}

// Acorns are picked from beside them.
static int CountAcorns(const Bot::Candidate& move) {
    const int acorn = Constants::Nut;
    const Solution& line = *move.solution;
    std::vector<Chip*> acorns;
    if (move.powerup && line.id != -1) {
        for (auto& slot : move.area) Bot::AddChipsNear(acorns, slot->x, slot->y, acorn);
    } else {
        Bot::AddChipIn(acorns, line.x, line.y, acorn);
        Bot::AddChipsNear(acorns, line.x, line.y, acorn);
        EachLineCell(line, [&](int x, int y) { Bot::AddChipsNear(acorns, x, y, acorn); });
    }
    return static_cast<int>(acorns.size());
}

void Bot::CalcMovesPotencialForChipsCollect(Candidates& moves, int id, int cost) {
    if (id == Constants::Jam || id < 0) return;
    for (Candidate& move : moves) {
        const Solution& line = *move.solution;
        if (id == Constants::Nut && !(move.powerup && line.id == id)) {
            move.potencial += cost * CountAcorns(move);
        } else if (move.IsBomb()) {
            move.potencial += (cost - 1) * CountInArea(move, [id](const Slot& slot) { return slot.GetChip() && slot.GetChip()->id == id; });
        } else if (line.id == id) {
            move.potencial += (cost - 1) * line.count;
        }
    }
}

bool Bot::IsGnomeInSlot(int x, int y) {
    const Grid<int>& gnomes = FieldAssistant::main->field->gnomes;
    return gnomes.Has(x, y) && gnomes(x, y) > 0;
}
void Bot::CalcMovesPotencialForGnomesCollect(Candidates& moves, int cost) {
    const SlotCondition isHidden = [](const Slot& slot) { return slot.GetJelly() && IsGnomeInSlot(slot.x, slot.y); };
    for (Candidate& move : moves) move.potencial += cost * (move.powerup ? CountInArea(move, isHidden) : CountInLine(*move.solution, isHidden));
}

// --- what shall fall

template <class Piece>
static std::vector<const Slot*> CellsOf() {
    std::vector<const Slot*> cells;
    for (const Piece* piece : FieldAssistant::main->GetCachedItems<Piece>()) {
        const Chip* chip = piece->GetChip();
        if (chip && chip->parentSlot) cells.push_back(chip->parentSlot->slot);
    }
    return cells;
}
static bool IsAbove(const std::vector<const Slot*>& cells, int x, int y) {
    return std::ranges::any_of(cells, [&](const Slot* cell) { return cell->x == x && cell->y > y; });
}

void Bot::CalcMovesPotencialForJuiceCollect(Candidates& moves, int cost) {
    const std::vector<const Slot*> all = CellsOf<Juice>();
    std::vector<const Slot*> free = all;
    std::erase_if(free, [](const Slot* cell) { return FieldAssistant::main->field->lockchip(cell->x, cell->y) != 0 || cell->locked; });
    for (Candidate& move : moves) {
        int reached = 0;
        if (move.powerup) {
            for (auto& slot : move.area)
                reached += std::ranges::find(all, slot.Get()) != all.end() ? (slot->locked ? 4 : 2) : IsAbove(free, slot->x, slot->y);
        } else {
            reached = IsAbove(free, move.solution->x, move.solution->y);
            EachLineCell(*move.solution, [&](int x, int y) { reached += IsAbove(free, x, y); });
        }
        move.potencial += cost * reached;
    }
}

void Bot::CalcMovesPotencialForLizardFalling(Candidates& moves, int cost) {
    const std::vector<const Slot*> lizards = CellsOf<Lizard>();
    for (Candidate& move : moves) {
        int reached = 0;
        if (move.powerup) reached = CountInArea(move, [&](const Slot& slot) { return IsAbove(lizards, slot.x, slot.y); });
        else EachLineCell(*move.solution, [&](int x, int y) { reached += IsAbove(lizards, x, y); });
        move.potencial += cost * reached;
    }
}

// --- what is in the way

void Bot::CalcMovesPotencialForBlockDestroy(Candidates& moves, const SlotCondition& matchCond, const SlotCondition& nearMatchCond,
                                            const SlotCondition& explodeCond, int cost) {
    for (Candidate& move : moves)
        move.potencial +=
            cost * (move.powerup && explodeCond ? CountInArea(move, explodeCond)
                                                : CountInLine(*move.solution, matchCond) + CountBesideLine(*move.solution, nearMatchCond));
}
void Bot::CalcMovesPotencialForSimpleBlockDestroy(Candidates& moves, SlotCondition cond, int cost) {
    if (!cond) cond = [](const Slot& slot) { return slot.GetBlock() != nullptr; };
    CalcMovesPotencialForBlockDestroy(moves, cond, cond, cond, cost);
}
void Bot::CalcMovesPotencialForStoneDestroy(Candidates& moves, int cost) {
    auto stoneIn = [](const Slot& slot) { return dynamic_cast<const Stone*>(slot.GetBlock()); };
    const SlotCondition isThin = [=](const Slot& slot) { return stoneIn(slot) && stoneIn(slot)->level == 1; };   // a match breaks it
    CalcMovesPotencialForBlockDestroy(
        moves, isThin, isThin, [=](const Slot& slot) { return stoneIn(slot) != nullptr; }, cost);
}
void Bot::CalcMovesPotencialForIceDestroy(Candidates& moves, int cost) {
    const SlotCondition isFrozen = [](const Slot& slot) { return slot.GetChip() && slot.GetChip()->GetAbility<IceAbility>(); };
    CalcMovesPotencialForBlockDestroy(moves, isFrozen, isFrozen, isFrozen, cost);
}
