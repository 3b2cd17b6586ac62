#pragma once

#include "engine/assets/Asset.h"
#include "game/match3/chipsets/WeightChipset.h"

// What comes in while a won level shows its last explosions.
class ChipsetResource : public Asset {
 public:
    WeightChipset::Items _items;

    std::shared_ptr<IChipset> GetChipSet() const { return std::make_shared<WeightChipset>(_items); }
};
