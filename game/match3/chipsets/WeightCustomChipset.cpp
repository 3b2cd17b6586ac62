/*
 * Draws by borders: the items of a list split the range from 0 to 1, and the first one whose
 * border reaches a random value is drawn. Extras are tried first, and what they leave open goes to
 * the colours. The borders are stored, so Recalculate must follow each change of a list or a
 * weight.
 */
#include "game/match3/chipsets/WeightCustomChipset.h"

#include <algorithm>
#include <stdexcept>

#include "game/match3/board/Utils.h"

static auto Place(const std::vector<WeightCustomChipset::ChipsetItem>& items, int num) {
    return std::find_if(items.begin(), items.end(), [num](const WeightCustomChipset::ChipsetItem& item) { return item.num == num; });
}

void WeightCustomChipset::Add(Items& items, int num, int weight) {
    auto found = Place(items, num);
    if (found == items.end())
        items.push_back({num, weight});
    else
        items[static_cast<size_t>(found - items.begin())].weight = weight;
    Recalculate();
}

void WeightCustomChipset::RemoveChip(int num) {
    // A number in neither list leads to the extras, where the second search finds nothing to
    // erase.
    Items& items = Place(_chips, num) != _chips.end() ? _chips : _extraChips;
    if (auto found = Place(items, num); found != items.end()) items.erase(found);
    Recalculate();
}

const WeightCustomChipset::ChipsetItem* WeightCustomChipset::Find(int num) const {
    for (const Items* items : {&_chips, &_extraChips})
        if (auto found = Place(*items, num); found != items->end()) return &*found;
    return nullptr;
}

float WeightCustomChipset::GetProbability(int num) const {
    const ChipsetItem* item = Find(num);
    if (!item) throw std::out_of_range("The chip set has no such chip.");
    return static_cast<float>(item->weight);
}

void WeightCustomChipset::SetProbability(int num, float weight) {
    auto* item = const_cast<ChipsetItem*>(Find(num));
    if (!item) throw std::out_of_range("The chip set has no such chip.");
    // The fraction is cut off, so 12.7 becomes 12.
    item->weight = static_cast<int>(weight);
    Recalculate();
}

static void SetBorders(std::vector<WeightCustomChipset::ChipsetItem>& items, float whole) {
    float border = 0;
    // Each border adds the item's part to the one before: weights 100, 100 and 200 of 400 give
    // 0.25, 0.5 and 1.
    for (WeightCustomChipset::ChipsetItem& item : items) item.chanceBorder = border += static_cast<float>(item.weight) / whole;
}

void WeightCustomChipset::Recalculate() {
    int sum = 0;
    // A colour of zero or less is set to 100 for good, so a zero weight does not keep a colour
    // out; RemoveChip does.
    for (ChipsetItem& item : _chips) sum += item.weight = item.weight > 0 ? item.weight : 100;
    SetBorders(_chips, static_cast<float>(sum));
    // Lighter extras come first, so when the weights pass 100 together the heaviest lose out: 30,
    // 50 and 60 end at 0.3, 0.8 and 1.4, which leaves the last only 0.2. Sorting also moves items,
    // so a pointer from Find may then show another one.
    std::stable_sort(_extraChips.begin(), _extraChips.end(),
                     [](const ChipsetItem& a, const ChipsetItem& b) { return a.weight < b.weight; });
    // Divided by 100 and not by their sum, to leave room for the colours: 20 and 30 end at 0.2 and
    // 0.5, and the upper half draws no extra.
    SetBorders(_extraChips, 100);
}

static const WeightCustomChipset::ChipsetItem* Drawn(const std::vector<WeightCustomChipset::ChipsetItem>& items) {
    float value = Utils::Chance().Value();
    for (const WeightCustomChipset::ChipsetItem& item : items)
        if (item.chanceBorder >= value) return &item;
    return nullptr;
}

int WeightCustomChipset::GetRandomChipId() {
    if (!_extraChips.empty())
        if (const ChipsetItem* extra = Drawn(_extraChips)) return extra->num;
    // The colours take a fresh random value. The old one is known to lie above the extras' borders
    // and would favour the later colours.
    return GetRandomSimpleChipId();
}

int WeightCustomChipset::GetRandomSimpleChipId() {
    if (_chips.empty()) return 0;
    const ChipsetItem* item = Drawn(_chips);
    return item ? item->num : _chips.back().num;   // the last border may lie a hair below 1
}

std::vector<std::pair<int, float>> WeightCustomChipset::GetColorWeightlist() const {
    std::vector<std::pair<int, float>> list;
    for (const ChipsetItem& item : _chips) list.emplace_back(item.num, static_cast<float>(item.weight));
    return list;
}
