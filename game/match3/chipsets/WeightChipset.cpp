/*
 * Draws chips in proportion to weights that change only when a caller sets them. Colours and
 * extras lie in two lists: a simple draw sees the colours alone, a full draw sees both joined.
 * Nothing is derived from the weights and stored, so a change counts from the next draw.
 */
#include "game/match3/chipsets/WeightChipset.h"

#include <algorithm>
#include <stdexcept>

#include "game/core/WeightedRandom.h"
#include "game/match3/board/Utils.h"

// A number that the list already has takes the new weight, where CountWeightChipset would keep the
// old one.
void WeightChipset::Add(Items& items, int num, int weight) {
    auto found = std::ranges::find(items, num, &ChipsetItem::num);
    if (found == items.end()) items.push_back({num, static_cast<float>(weight)});
    else found->weight = static_cast<float>(weight);
}

// Only the first match goes, so a number that is in both lists stays as an extra.
void WeightChipset::RemoveChip(int num) {
    for (Items* items : {&_chips, &_extraChips}) {
        auto found = std::ranges::find(*items, num, &ChipsetItem::num);
        if (found == items->end()) continue;
        items->erase(found);
        return;
    }
}

const WeightChipset::ChipsetItem* WeightChipset::Find(int num) const {
    for (const Items* items : {&_chips, &_extraChips})
        if (auto found = std::ranges::find(*items, num, &ChipsetItem::num); found != items->end()) return &*found;
    return nullptr;
}

float WeightChipset::GetProbability(int num) const {
    const ChipsetItem* item = Find(num);
    if (!item) throw std::out_of_range("The chip set has no such chip.");
    return item->weight;
}
void WeightChipset::SetProbability(int num, float weight) {
    auto* item = const_cast<ChipsetItem*>(Find(num));
    if (!item) throw std::out_of_range("The chip set has no such chip.");
    item->weight = weight;
}

static int Draw(const std::vector<WeightChipset::ChipsetItem>& items) {
    // The weights keep the order of the items, so the drawn index fits both lists.
    std::vector<float> weights;
    for (const WeightChipset::ChipsetItem& item : items) weights.push_back(item.weight);
    int drawn = RandFuncs::Sample(weights, Utils::Chance());
    return drawn < 0 ? 0 : items[static_cast<size_t>(drawn)].num;   // an empty set gives cherries
}

int WeightChipset::GetRandomChipId() {
    if (_extraChips.empty()) return Draw(_chips);
    // Joined in a copy, so the colours themselves stay free of extras. With four colours of 100,
    // one extra of 100 holds 100 of 500, a fifth of the weight.
    Items all = _chips;
    all.insert(all.end(), _extraChips.begin(), _extraChips.end());
    return Draw(all);
}
int WeightChipset::GetRandomSimpleChipId() { return Draw(_chips); }

std::vector<std::pair<int, float>> WeightChipset::GetColorWeightlist() const {
    std::vector<std::pair<int, float>> list;
    for (const ChipsetItem& item : _chips) list.emplace_back(item.num, item.weight);
    return list;
}
