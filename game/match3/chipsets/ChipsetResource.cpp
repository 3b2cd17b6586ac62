/*
 * Registers the asset's items, with the number and weight of each, for the engine's type
 * descriptions.
 */
#include "game/match3/chipsets/ChipsetResource.h"

#include "engine/base/Describe.h"

DESCRIBE(WeightChipset::ChipsetItem) {
    type.Fields<&WeightChipset::ChipsetItem::num, &WeightChipset::ChipsetItem::weight>();
}
DESCRIBE(ChipsetResource) {
    type.Base<Asset>();
    type.Field("items", &ChipsetResource::_items);
}
