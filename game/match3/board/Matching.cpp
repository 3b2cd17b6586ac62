// The session's rule book of lines: which are ready, what becomes of them, and which swaps would make one.

#include <algorithm>

#include "engine/base/Log.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/Utils.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/rules/LevelLogic.h"

// --- ready lines

std::vector<Solution> SessionAssistant::FindSolutions() const {
    std::vector<Solution> found;
    for (auto& holder : FieldAssistant::main->allSlotsForChip)
        if (auto line = holder->MatchAnaliz()) found.push_back(*line);
    return found;
}

bool SessionAssistant::MatchBestSolution(int& lastCount, int& repetitions) {
    std::vector<Solution> ready = FindSolutions();
    if (ready.empty()) return true;
    int count = static_cast<int>(ready.size());
    repetitions = count == lastCount ? repetitions + 1 : 0;
    lastCount = count;
    if (repetitions > 500) {
        Log::Warning("<color=red>[SessionAssistant.FindingSolutionsRoutine] Prevent infinity loop!</color>");
        return false;
    }
    MatchSolution(*std::max_element(ready.begin(), ready.end(),
                                    [](const Solution& a, const Solution& b) { return a.potencial < b.potencial; }));
    return true;
}

namespace {

// The chips of a line, and where its bomb would appear.
struct Line {
    std::vector<Chip*> all, horizontal, vertical;   // the latter two without those that stay where they are
    Slot* youngest = nullptr;                       // the cell of the chip that moved last
    int movementId = -1;

    void Follow(const Solution& line, int dx, int dy, std::vector<Chip*>& collapsing) {
        for (int x = line.x + dx, y = line.y + dy;; x += dx, y += dy) {
            Chip* chip = FieldAssistant::main->GetChip(x, y);
            if (!chip || chip->id != line.id || !chip->IsMatcheble()) return;
            Take(chip, collapsing);
            if (chip->movementID <= movementId) continue;
            movementId = chip->movementID;
            youngest = chip->parentSlot->slot;
        }
    }
    void Take(Chip* chip, std::vector<Chip*>& collapsing) {
        all.push_back(chip);
        if (CanLeave(*chip)) collapsing.push_back(chip);
    }
    static bool CanLeave(const Chip& chip) { return !chip.LockDestroy() && !chip.parentSlot->slot->locked; }
};

}   // namespace

void SessionAssistant::MatchSolution(const Solution& solution) {
    SetEventCount(EventCount() + 1);
    Chip* middle = FieldAssistant::main->GetChip(solution.x, solution.y);
    if (!middle || !middle->IsMatcheble()) return;

    Line line;
    if (solution.h) {
        line.Follow(solution, 1, 0, line.horizontal);
        line.Follow(solution, -1, 0, line.horizontal);
    }
    if (solution.v) {
        line.Follow(solution, 0, 1, line.vertical);
        line.Follow(solution, 0, -1, line.vertical);
    }
    line.Take(middle, line.vertical);

    std::vector<Chip*> collapsing = line.vertical;
    collapsing.insert(collapsing.end(), line.horizontal.begin(), line.horizontal.end());
    if (solution.count < 4 || collapsing.empty()) {
        std::vector<Ref<Slot>> slots;
        for (Chip* chip : line.all) slots.push_back(chip->parentSlot->slot);
        for (auto& slot : slots) slot->ProcessMatch(true, true, true);
        return;
    }
    Slot* target = middle->movementID > line.movementId ? middle->parentSlot->slot.Get() : line.youngest;
    if (!Line::CanLeave(*target->GetChip())) target = collapsing.front()->parentSlot->slot;
    for (Chip* chip : collapsing) chip->collapseToPowerup = true;
    int radius = std::min(solution.count - 4, Match3Engine::Constants::BOMB_MAX_RADIUS);
    AnimationAssistant::main->CollapseChipsToBomb(radius, target->x, target->y, collapsing, line.all);
}

// --- possible swaps. The board's grids tell most pairs apart quickly; chips and slots decide.

static bool IsWallBetween(const Field& field, int fromX, int fromY, int toX, int toY) {
    int x = std::min(fromX, toX), y = std::min(fromY, toY);
    return fromY == toY ? field.wallsV(x, y) : field.wallsH(x, y);
}

bool SessionAssistant::CanMakeSwap(int fromX, int fromY, int toX, int toY) {
    const FieldAssistant& board = *FieldAssistant::main.Get();
    const Field& field = *board.field;
    Slot *from = board.GetSlot(fromX, fromY), *to = board.GetSlot(toX, toY);
    if (!from || !to || IsWallBetween(field, fromX, fromY, toX, toY)) return false;
    auto canLeave = [](const Slot& slot) {
        Chip* chip = slot.GetChip();
        return chip && !chip->LockSwap() && !slot.LockSwap() && !IsSlotLocked(slot, false);
    };
    return canLeave(*from) && canLeave(*to) && from->GetChip()->id != to->GetChip()->id;
}

void SessionAssistant::AnalizSwap(const Move& move) {
    Slot *from = FieldAssistant::main->GetSlot(move.fromX, move.fromY),
         *to = FieldAssistant::main->GetSlot(move.toX, move.toY);
    Chip *a = from->GetChip(), *b = to->GetChip();
    if (!a || !b || a->LockSwap() || b->LockSwap() || from->locked || to->locked) return;
    // Only who belongs where: nobody sees it, and nothing on the board has changed when they are back.
    std::swap(from->slotForChip->chip, to->slotForChip->chip);
    std::swap(a->parentSlot, b->parentSlot);
    auto& chips = FieldAssistant::main->field->chips;
    chips(move.fromX, move.fromY) = b->id;
    chips(move.toX, move.toY) = a->id;
}

std::vector<Move> SessionAssistant::FindMoves() {
    std::vector<Move> found;
    FieldAssistant& board = *FieldAssistant::main.Get();
    if (!board.object->IsActiveInScene() || !board.field) return found;
    auto consider = [&](Move move) {
        for (auto [x, y] : {std::pair(move.fromX, move.fromY), std::pair(move.toX, move.toY)}) {
            if (!board.field->GetSlot(x, y)) return;
            if (!board.GetSlot(x, y)) return Log::Error("[SessionAssistant.FindMoves] Cant find slot: [{},{}]", x, y);
        }
        if (!CanMakeSwap(move.fromX, move.fromY, move.toX, move.toY)) return;
        AnalizSwap(move);
        bool isFruitThere = false;
        for (auto [x, y] : {std::pair(move.fromX, move.fromY), std::pair(move.toX, move.toY)}) {
            SlotForChip& holder = *board.GetSlot(x, y)->slotForChip;
            isFruitThere |= holder.GetChip()->chipType == Chip::BERRY_CHIP_TYPE;
            auto line = holder.MatchAnaliz();
            if (!line) continue;
            if (!move.solution || move.potencial < line->potencial) move.solution = line;
            move.potencial += line->potencial;
        }
        AnalizSwap(move);
        if (move.potencial != 0 || !isFruitThere) found.push_back(move);   // two power-ups may mix
    };
    for (int x = 0; x < board.field->width - 1; ++x)
        for (int y = 0; y < board.field->height; ++y) consider({.fromX = x, .fromY = y, .toX = x + 1, .toY = y});
    for (int x = 0; x < board.field->width; ++x)
        for (int y = 0; y < board.field->height - 1; ++y) consider({.fromX = x, .fromY = y, .toX = x, .toY = y + 1});
    return found;
}

// --- what may be done with a cell

bool SessionAssistant::IsSlotLocked(const Slot& slot, bool withoutTransporters) {
    const Field& field = *FieldAssistant::main->field;
    int x = slot.x, y = slot.y;
    return slot.locked || field.blocks(x, y) >= 1 || field.lockchip(x, y) >= 1 || field.honey(x, y) >= 1 ||
           (withoutTransporters && field.transporters(x, y) > 0);
}

bool SessionAssistant::IsChipFree(const Slot& slot, Which which) {
    const Chip* chip = slot.GetChip();
    if (!chip || chip->matching || chip->LockSwap() || IsSlotLocked(slot, which.withoutTransporters)) return false;
    return !which.simple || chip->chipType == Chip::BERRY_CHIP_TYPE;
}

bool SessionAssistant::CanReplaceChip(const Slot& slot, Which which) {
    const Chip* chip = slot.GetChip();
    if (!chip || chip->matching || slot.LockReplace() || chip->LockReplace()) return false;
    return !IsSlotLocked(slot, which.withoutTransporters) && (!which.simple || chip->chipType == Chip::BERRY_CHIP_TYPE);
}

bool SessionAssistant::IsSpare(const Slot& slot) {
    if (!CanReplaceChip(slot, {.simple = true})) return false;
    const Chip& chip = *slot.GetChip();
    return chip.powerup == Chip::PowerupType::None && chip.bonus == Chip::BonusType::None && logic->CanReplaceItem(chip.id) && !logic->CollectionItem(chip.id);
}

bool SessionAssistant::IsRainbowCanSwap(const Slot& slot) {
    if (IsSlotLocked(slot, true)) return false;
    return std::any_of(Utils::straightSides.begin(), Utils::straightSides.end(), [&](Side side) {
        const Slot* near = slot[side];
        return near && IsChipFree(*near, {.withoutTransporters = true}) &&
               near->GetChip()->bonus != Chip::BonusType::Bonus;
    });
}
