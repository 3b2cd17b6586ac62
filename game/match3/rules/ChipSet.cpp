/*
 * Returns the current chipset, making a WeightCustomChipset first when none is set.
 */
#include "game/match3/rules/ChipSet.h"

#include "game/match3/rules/WeightCustomChipset.h"

IChipset& ChipSet::GetChipset() {
    auto& chipset = _chipsetImpl.Get();
    if (!chipset) chipset = std::make_shared<WeightCustomChipset>();
    return *chipset;
}
