/*
 * Runs the board's time, finds pieces by cell and keeps a registry of them by exact type. A late
 * frame is cut into short steps; in each, the registered pieces move first, then generators make
 * chips, then gravity reacts, the last two only while a session allows it. Lookups ask the number
 * grid of Field first and then the Slot itself, so both must be filled before a cell can be found.
 * Random picks draw from allSlots, which the building steps fill.
 */
#include "game/match3/board/FieldAssistant.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "game/match3/board/Chip.h"
#include "game/match3/board/IBoardStep.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/board/SlotGenerator.h"
#include "game/match3/board/SlotGravity.h"
#include "game/match3/board/Utils.h"

DESCRIBE(FieldAssistant) {
    type.Base<Component>();
    type.Field<&FieldAssistant::slotOffset>();
}

// The board created last is the one that others reach through main.
void FieldAssistant::WhenCreated() { main = this; }

// --- the board's time

// An error ends the turn of one piece, not that of the board. The list may grow meanwhile.
template <class List, class Call>
static void EachOf(const List& list, const char* what, Call&& call) {
    // By index and with the size read anew, because a call that appends may move the vector's
    // storage. What joins during the pass still gets its turn in it.
    for (size_t i = 0; i < list.size(); ++i) {
        try {
            call(list[i]);
        } catch (...) {
            LogError(std::current_exception(), what);
        }
    }
}
template <class T>
static bool Acts(const Ref<T>& piece) { return piece && piece->IsActiveAndEnabled(); }

// A slow frame is played as the short ones that it stands for: chips find the same way on every device. After some
// seconds every board is at rest, so nobody plays through an hour in the background.
void FieldAssistant::EachFrameLate() {
    const Clock& clock = World::Current().clock;
    float time = std::min(clock.frameSeconds, 5.f);
    // 0.05 s gives 3 steps of 1/60 s, 0.004 s still gives one step of its full length, and 20 s is
    // cut to 5 s, or 300 steps.
    int steps = std::max(1, static_cast<int>(std::lround(time * 60)));
    float seconds = time / static_cast<float>(steps);
    // Lost pieces are dropped between passes, not during one, where erasing would shift the
    // indices and skip a neighbour.
    std::erase_if(stepped, [](const Stepped& each) { return !each.piece; });
    // The last step ends exactly at gameTime: at 10 s with three steps of 1/60 s they end at about
    // 9.967, 9.983 and 10.
    for (int i = 1; i <= steps; ++i) Step(seconds, clock.gameTime - time + static_cast<double>(seconds) * i);
}

void FieldAssistant::Step(float seconds, double boardTime) {
    // Taken by value, since a reference into the list would dangle if Step registers another
    // piece.
    EachOf(stepped, "a piece of the board", [&](Stepped each) {
        if (Acts(each.piece)) each.step->Step(seconds);
    });
    SessionAssistant* session = SessionAssistant::main.Get();
    // Without a session the pieces still move, but no chip comes in or falls.
    if (!session) return;
    EachOf(allSlotGenerators, "a cell where chips come in", [&](Ref<SlotGenerator> generator) {
        // The session is asked again for each cell, in case the previous call has changed its
        // answer.
        if (Acts(generator) && session->CanIGravity()) generator->Generate(boardTime);
    });
    EachOf(allSlotGravities, "a cell whose chip may fall", [&](Ref<SlotGravity> gravity) {
        if (Acts(gravity) && session->CanIGravity()) gravity->GravityReaction();
    });
}

// --- questions

Slot* FieldAssistant::GetSlot(int x, int y) const {
    // Field::GetSlot checks the range, so the grid of slots is never read outside the board.
    // Before the first board there is no field, and the answer is none.
    return field && field->GetSlot(x, y) ? slots(x, y).Get() : nullptr;
}
Slot* FieldAssistant::GetNearSlot(int x, int y, Side side) const {
    return GetSlot(x + Utils::SideOffsetX(side), y + Utils::SideOffsetY(side));
}
Chip* FieldAssistant::GetChip(int x, int y) const {
    Slot* slot = GetSlot(x, y);
    return slot ? slot->GetChip() : nullptr;
}
Jelly* FieldAssistant::GetJelly(int x, int y) const {
    Slot* slot = GetSlot(x, y);
    return slot ? slot->GetJelly() : nullptr;
}
Block* FieldAssistant::GetBlock(int x, int y) const {
    Slot* slot = GetSlot(x, y);
    return slot ? slot->GetBlock() : nullptr;
}

void FieldAssistant::GetSlots(const SlotTest& condition, std::vector<Slot*>& list) const {
    // Fails at once, even on a board without slots, where an empty condition would otherwise go
    // unnoticed.
    if (!condition) throw std::invalid_argument("GetSlots needs a condition.");
    for (auto& slot : allSlots)
        if (slot && condition(*slot)) list.push_back(slot);
}

// Each slot at most once, in random order, until one fits.
static Slot* FirstThatFits(std::vector<Slot*> left, const FieldAssistant::SlotTest& fits) {
    while (!left.empty()) {
        auto drawn = left.begin() + Utils::Chance().Below(static_cast<int>(left.size()));
        if (fits(**drawn)) return *drawn;
        left.erase(drawn);
    }
    return nullptr;
}

// The filter runs on every slot, the condition just until one fits, so the dearer test belongs in
// the condition.
Slot* FieldAssistant::GetRandomSlot(const SlotTest& filter, const SlotTest& condition) const {
    std::vector<Slot*> candidates;
    GetSlots(filter, candidates);
    return FirstThatFits(std::move(candidates), condition);
}

Slot* FieldAssistant::GetRandomSlotToReplaceChip(const ReplaceSearch& search) const {
    auto canReplace = [&](const Slot& slot) {
        return SessionAssistant::CanReplaceChip(slot, {search.simple, search.withoutTransporters});
    };
    auto canSwapWith = [&](const Slot* near) {
        // swapCondition replaces the usual test for the neighbour, whereas slotCondition comes on
        // top of it for the slot itself.
        return near && (search.swapCondition ? search.swapCondition(*near) : canReplace(*near));
    };
    std::vector<Slot*> all;
    GetSlots([](const Slot&) { return true; }, all);
    return FirstThatFits(std::move(all), [&](const Slot& slot) {
        if (!canReplace(slot) || (search.slotCondition && !search.slotCondition(slot))) return false;
        if (!search.swapPotencial) return true;
        return canSwapWith(slot.leftSlot) || canSwapWith(slot.rightSlot) || canSwapWith(slot.topSlot) ||
               canSwapWith(slot.bottomSlot);
    });
}

// --- the registry

void FieldAssistant::CacheItem(Component* item) {
    // typeid takes the dynamic type: an item of a derived class is filed under that class and is
    // not found under its base. The item must not be null.
    Items& items = allOther[typeid(*item)];
    if (std::ranges::find(items, Ref<Component>(item)) == items.end()) items.push_back(item);
}
void FieldAssistant::RemoveCachedItem(Component* item) {
    // The item must still have its full type here. Called from a base class destructor, typeid
    // would name the base and the entry would stay.
    auto list = allOther.find(typeid(*item));
    if (list == allOther.end()) return;
    auto found =
        std::find_if(list->second.begin(), list->second.end(), [item](auto& each) { return each.Get() == item; });
    if (found != list->second.end()) list->second.erase(found);
}
// The pointer survives the adding of other types, as a std::map does not move its values.
FieldAssistant::Items* FieldAssistant::GetCachedItems(const std::type_info& type) {
    auto list = allOther.find(type);
    return list == allOther.end() ? nullptr : &list->second;
}
int FieldAssistant::GetCachedItemsCount(const std::type_info& type) const {
    auto list = allOther.find(type);
    // Counts entries, including those whose item is gone, which the GetCachedItems template skips.
    return list == allOther.end() ? 0 : static_cast<int>(list->second.size());
}
