/*
 * Creates the level's chip set on first use and hands out that same one until it is cleared or
 * replaced.
 */
#include "game/match3/chipsets/ChipSet.h"

#include "game/match3/board/LevelData.h"
#include "game/match3/chipsets/CountWeightChipset.h"
#include "game/match3/chipsets/WeightChipset.h"
#include "game/match3/chipsets/WeightCustomChipset.h"
#include "game/match3/levels/LevelLoadController.h"

static std::shared_ptr<IChipset> MakeChipset(ChipsetVersion version) {
    switch (version) {
        case ChipsetVersion::DefaultUpgrade: return std::make_shared<WeightChipset>();
        case ChipsetVersion::CountWeight: return std::make_shared<CountWeightChipset>();
        default: return std::make_shared<WeightCustomChipset>();
    }
}

IChipset& ChipSet::GetChipset() {
    auto& chipset = _chipsetImpl.Get();
    const auto& level = LevelLoadController::currFieldData.Get();
    // The reference points into the world's value, so the new set is kept for later calls. Without
    // level data the default version is used.
    if (!chipset) chipset = MakeChipset(level ? level->chipset : ChipsetVersion::Default);
    return *chipset;
}
