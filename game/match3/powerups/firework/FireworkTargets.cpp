/*
 * Chooses where a firework's rockets land. Choose draws one cell for each open goal that has
 * candidates, then fills up from the leftover candidates, and at last from random cells that hold
 * something. The helpers above it list the candidates for one kind of goal each. A cell is taken
 * once at most, so the result may be shorter than asked for on a board with little left.
 */
#include "game/match3/powerups/firework/FireworkTargets.h"

#include <algorithm>

#include "game/match3/board/Chip.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/pieces/Gnome.h"
#include "game/match3/pieces/Jelly.h"
#include "game/match3/pieces/Juice.h"
#include "game/match3/pieces/flowerbed/Flowerbed.h"
#include "game/match3/rules/CollectLevelLogic.h"

using Match3Engine::Constants;
using Cells = std::vector<Slot*>;

// Flowerbeds with that fruit, too.
static Cells GetColorSlots(int itemId) {
    Cells cells;
    for (const Flowerbed* bed : FieldAssistant::main->GetCachedItems<Flowerbed>())
        if (bed->id == itemId && bed->slot) cells.push_back(bed->slot);
    FieldAssistant::main->GetSlots([itemId](const Slot& slot) {
        const Chip* chip = slot.GetChip();
        // A firework carries its colour as its id, so just the type tells it from fruit.
        return chip && chip->id == itemId && chip->chipType != Chip::FIREWORK_CHIP_TYPE && chip->chipType != Chip::EMPTY_CHIP_TYPE;
    },
                                   cells);
    return cells;
}

static Cells GetJamSlots() {
    Cells cells;
    for (const Juice* jar : FieldAssistant::main->GetCachedItems<Juice>()) {
        const Slot* cell = jar->chip->parentSlot ? jar->chip->parentSlot->slot.Get() : nullptr;
        // Without a chip below there is nothing to clear for the jar.
        if (cell && cell->bottomSlot && cell->bottomSlot->GetChip()) cells.push_back(cell->bottomSlot);
    }
    return cells;
}

// Chips that stand on the grass over a picture.
static Cells GetPhotoPartSlots() {
    // The bounds are inclusive: startX 2 to endX 3 and startY 1 to endY 2 look at four cells.
    Cells cells;
    for (const Gnome* picture : FieldAssistant::main->GetCachedItems<Gnome>())
        for (int x = picture->startX; x <= picture->endX; ++x)
            for (int y = picture->startY; y <= picture->endY; ++y) {
                const Jelly* grass = FieldAssistant::main->GetJelly(x, y);
                const Chip* chip = grass && grass->slot ? grass->slot->GetChip() : nullptr;
                if (chip && chip->chipType != Chip::FIREWORK_CHIP_TYPE) cells.push_back(grass->slot);
            }
    return cells;
}

static Cells GetGoalSlots(int targetId) {
    // Relies on the order of the constants: the goals from Cherry to Nut are also chip ids.
    if (targetId >= Constants::Cherry && targetId <= Constants::Nut) return GetColorSlots(targetId);
    if (targetId == Constants::Jam) return GetJamSlots();
    if (targetId == Constants::PhotoPart) return GetPhotoPartSlots();
    return {};
}

// And does not go anyway, as the firework itself.
static bool HoldsSomething(const Slot& slot) { return slot.GetBlock() || (slot.GetChip() && !slot.GetChip()->IsDestroing()); }

Cells FireworkTargets::Choose(int rocketCount) {
    Cells targets, others;
    // A cell may help two goals: one rocket is enough for it.
    auto isFree = [&](const Slot* slot) { return std::ranges::count(targets, slot) == 0; };
    if (const auto* level = dynamic_cast<const CollectLevelLogic*>(SessionAssistant::logic.Get().Get()))
        for (auto& task : level->TaskList) {
            // No cap applies in this loop: four open goals with candidates of their own give four
            // targets even when rocketCount is 3.
            if (task->Complete()) continue;
            Cells cells = GetGoalSlots(task->TargetId);
            std::erase_if(cells, [&](const Slot* slot) { return !isFree(slot); });
            Utils::RandomMigrate(targets, cells, 1);
            others.insert(others.end(), cells.begin(), cells.end());
        }
    auto missing = [&] { return rocketCount - static_cast<int>(targets.size()); };
    while (missing() > 0 && !others.empty()) {
        // A cell can be in others twice, through two goals, so cells taken since are dropped
        // before each draw. If that empties the list, the draw adds nothing and the loop ends.
        std::erase_if(others, [&](const Slot* slot) { return !isFree(slot); });
        Utils::RandomMigrate(targets, others, 1);
    }
    while (missing() > 0) {
        Slot* any = FieldAssistant::main->GetRandomSlot(HoldsSomething, [&](const Slot& slot) { return isFree(&slot); });
        // Ends the loop when no cell is left that passes both tests.
        if (!any) break;
        targets.push_back(any);
    }
    return targets;
}
