#include "game/match3/chipsets/ChipsetResource.h"

#include "engine/base/Describe.h"

DESCRIBE(WeightChipset::ChipsetItem) {
    type.Field("num", &WeightChipset::ChipsetItem::num);
    type.Field("weight", &WeightChipset::ChipsetItem::weight);
}
DESCRIBE(ChipsetResource) {
    type.Base<Asset>();
    type.Field("items", &ChipsetResource::_items);
}
