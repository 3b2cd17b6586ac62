// What the session does for a player who finds no move: it shows one, or mixes the fruit anew when there is none.

#include <algorithm>
#include <functional>
#include <optional>

#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/Utils.h"
#include "game/match3/chipsets/ChipSet.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/input/AnimationAssistant.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/powerups/Rainbow.h"
#include "game/match3/view/ChipAnimations.h"

static std::vector<Move> MovesWithLine() {
    std::vector<Move> moves = SessionAssistant::main->FindMoves();
    std::erase_if(moves, [](const Move& move) { return !move.solution; });
    return moves;
}

// As long as there is one, the fruit is not mixed, although no line is possible.
static Chip* FindPowerupToUse() {
    const FieldAssistant& board = *FieldAssistant::main.Get();
    for (Bomb* bomb : board.GetCachedItems<Bomb>())
        if (bomb->parentSlot && SessionAssistant::IsChipFree(*bomb->parentSlot->slot, {})) return bomb;
    for (Rainbow* rainbow : board.GetCachedItems<Rainbow>()) {
        Slot* slot = rainbow->chip->parentSlot ? rainbow->chip->parentSlot->slot.Get() : nullptr;
        if (slot && !rainbow->chip->LockSwap() && !slot->LockSwap() && SessionAssistant::IsRainbowCanSwap(*slot))
            return rainbow->chip;
    }
    return nullptr;
}

void SessionAssistant::ShowHint() {
    const FieldAssistant& board = *FieldAssistant::main.Get();
    std::vector<Move> moves = MovesWithLine();
    if (moves.empty()) {
        if (Chip* powerup = FindPowerupToUse()) powerup->Flashing(EventCount(), Side::Null);
        else Log::Info("[SessionAssistant.ShowHint] : !Bomb && !Rainbow");
        return;
    }
    const Move& move = moves[static_cast<size_t>(Utils::Chance().Below(static_cast<int>(moves.size())))];
    const Solution& line = *move.solution;
    // The line was found with both chips exchanged: the one in its middle has to come from the other cell.
    auto flash = [&](int x, int y, Side partner = Side::Null) {
        Chip* chip = x == line.x && y == line.y ? nullptr : board.GetChip(x, y);
        if (chip) chip->Flashing(EventCount(), partner);
    };
    if (line.h)
        for (int x = line.x - line.negH; x <= line.x + line.posH; ++x) flash(x, line.y);
    if (line.v)
        for (int y = line.y - line.negV; y <= line.y + line.posV; ++y) flash(line.x, y);
    const Side onwards = move.fromY == move.toY ? Side::Right : Side::Top;
    flash(move.fromX, move.fromY, onwards);
    flash(move.toX, move.toY, Utils::MirrorSide(onwards));
}

// --- mixing the fruit

namespace {

// The sign over the board, as long as the fruit is mixed.
struct ShuffleSign {
    ShuffleSign() { HUDController::ShowShufflePopup(); }
    ~ShuffleSign() { HUDController::HideShufflePopup(); }
};

}   // namespace

static std::vector<SlotForChip*> FindFreeFruit() {
    std::vector<SlotForChip*> free;
    for (auto& holder : FieldAssistant::main->allSlotsForChip)
        if (SessionAssistant::IsChipFree(*holder->slot, {.simple = true})) free.push_back(holder);
    return free;
}

// Every holder of the board changes with one before it, but not with its neighbour in the list.
static void Mix() {
    auto& holders = FieldAssistant::main->allSlotsForChip;
    for (int i = 0; i < static_cast<int>(holders.size()); ++i) {
        SlotForChip& a = *holders[static_cast<size_t>(i)];
        SlotForChip& b = *holders[static_cast<size_t>(i < 2 ? 0 : Utils::Chance().Below(i - 1))];
        constexpr SessionAssistant::Which kFruit{.simple = true};
        if (SessionAssistant::IsChipFree(*a.slot, kFruit) && SessionAssistant::IsChipFree(*b.slot, kFruit))
            AnimationAssistant::main->SwapTwoItemNow(a.GetChip(), b.GetChip());
    }
}

// Few colours hardly ever fall without a line: fruit that lies in one is exchanged until none is left.
static void TakeLinesApart() {
    std::vector<SlotForChip*> free = FindFreeFruit();
    for (size_t tries = 0; tries < 8 * free.size(); ++tries) {
        auto inLine = std::find_if(free.begin(), free.end(), [](SlotForChip* holder) { return holder->MatchAnaliz(); });
        if (inLine == free.end()) return;
        SlotForChip* other = free[static_cast<size_t>(Utils::Chance().Below(static_cast<int>(free.size())))];
        AnimationAssistant::main->SwapTwoItemNow((*inLine)->GetChip(), other->GetChip());
    }
}

static void PutFruit(const Slot& slot, int id) {
    Vec3 place = slot.GetChip()->object->Position();
    slot.GetChip()->HideChip();
    FieldAssistant::main->GetNewSimpleChip(slot.x, slot.y, place, id);
}
static bool IsBareFruit(const Slot* slot) {
    return slot && SessionAssistant::IsChipFree(*slot, {.simple = true}) && slot->GetChip()->EmptyAbilityList();
}

// When no order of the fruit gives a move, other fruit may.
static void TakeOtherFruit() {
    for (SlotForChip* holder : FindFreeFruit())
        if (IsBareFruit(holder->slot)) PutFruit(*holder->slot, ChipSet::GetRandomSimpleChipId());
}

namespace {

// Where three fruits would wait for a swap: the first steps into the gap, and stands in line with the other two.
struct LineToLay {
    Slot *first, *gap, *second, *third;

    static std::vector<LineToLay> FindAll() {
        static constexpr int kPlaces[][2] = {{-2, -1}, {-1, 1}, {1, 2}};
        std::vector<LineToLay> all;
        const FieldAssistant& board = *FieldAssistant::main.Get();
        for (auto& gap : board.allSlots)
            for (Side side : Utils::straightSides) {
                Slot* first = gap->GetNearSlot(side);
                if (!IsBareFruit(first) || !SessionAssistant::IsChipFree(*gap, {})) continue;
                for (auto [second, third] : kPlaces)
                    for (auto [dx, dy] : {CellOffset{1, 0}, {0, 1}}) {
                        LineToLay line{first, gap, board.GetSlot(gap->x + dx * second, gap->y + dy * second),
                                       board.GetSlot(gap->x + dx * third, gap->y + dy * third)};
                        if (IsBareFruit(line.second) && IsBareFruit(line.third) && line.second != first && line.third != first) all.push_back(line);
                    }
            }
        return all;
    }
    void Lay() const {
        const int id = ChipSet::GetRandomSimpleChipId();
        for (Slot* slot : {first, second, third}) PutFruit(*slot, id);
        for (int tries = 0; tries < 20 && IsBareFruit(gap) && gap->GetChip()->id == id; ++tries)
            PutFruit(*gap, ChipSet::GetRandomSimpleChipId());
    }
};

}   // namespace

// For boards on which chance finds nothing. False: there is nothing left that anybody could play with.
static bool MakePlayable(const std::function<bool()>& isPlayable) {
    std::vector<LineToLay> lines = LineToLay::FindAll();
    Utils::ShuffleList(lines);
    for (size_t i = 0; i < std::min<size_t>(lines.size(), 100); ++i) {
        lines[i].Lay();
        if (isPlayable()) return true;
    }
    return FieldAssistant::main->ReplaceRandomChipToPowerup(0, true) != nullptr;   // no room for a line: a bomb
}

// Everything that has a new cell goes there, and is small on the way.
static Routine ShowNewOrder() {
    std::vector<Ref<Chip>> moved;
    for (auto& holder : FieldAssistant::main->allSlotsForChip) {
        Chip* chip = holder->GetChip();
        if (!chip) continue;
        if (chip->object->LocalPosition() == Vec3()) {   // as far as one can see
            chip->object->SetLocalPosition({});
            continue;
        }
        moved.push_back(chip);
        Tween::MoveLocal(chip->object, {}, 0.5f).Ease(Easing::InOutQuad);
        if (chip->animations) chip->animations->PlayFadeOutAnimation(chip->animController);
    }
    co_await Seconds(0.3f);
    for (auto& chip : moved)
        if (chip && chip->animations) chip->animations->PlayFadeInAnimation(chip->animController);
    co_await Seconds(0.2f);
    for (auto& chip : moved)
        if (chip && chip->animations) chip->animations->PlayIdleAnimation(chip->animController);
}

Routine SessionAssistant::Shuffle(bool f) {
    if ((!f && !MovesWithLine().empty()) || FindPowerupToUse()) co_return;
    auto sign = std::make_optional<ShuffleSign>();
    co_await Seconds(1);

    constexpr int kMostPasses = 30, kPassesWithOldFruit = 10;
    auto isPlayable = [this] { return FindSolutions().empty() && !MovesWithLine().empty(); };
    for (int pass = 0; f || !isPlayable(); ++pass) {
        f = false;
        SetEventCount(EventCount() + 1);
        if (pass == kMostPasses) {
            if (MakePlayable(isPlayable)) break;
            if (TimeLeft() > 0) SetTimeLeft(0);   // the level is lost
            SetMovesCount(0);
            break;
        }
        if (pass >= kPassesWithOldFruit) TakeOtherFruit();
        Mix();
        TakeLinesApart();
        co_await NextFrame{};
    }
    co_await ShowNewOrder();
    sign.reset();
    co_await Seconds(0.5f);
}
