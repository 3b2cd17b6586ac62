/*
 * Draws colours so that the board drifts towards the shares that the level wants. OnCreate and
 * OnDestroy keep the counts, and each colour draw uses the weights at hand and then works out new
 * ones from those counts. The shares must be renewed whenever a colour or its pattern weight
 * changes, because the weights for the draws are built on them. Extras are counted too, but their
 * weights stay as they were added.
 */
#include "game/match3/chipsets/CountWeightChipset.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Log.h"
#include "game/core/WeightedRandom.h"
#include "game/match3/board/Utils.h"

// A number that the list already has keeps its old weight and is only logged. The answer tells
// AddChip whether the shares need renewing.
bool CountWeightChipset::Add(Items& items, int num, int weight, const char* list) {
    bool isNew = std::ranges::find(items, num, &ChipsetItem::num) == items.end();
    if (isNew) items.push_back({num, 0, static_cast<float>(weight), static_cast<float>(weight), 0});
    else Log::Error("Item {} try change weight in CountWeightChipset({}).", num, list);
    return isNew;
}
void CountWeightChipset::AddChip(int num, int weight) {
    if (Add(_chips, num, weight, "Chips")) RecalculateWeight();
}
void CountWeightChipset::AddExtraChip(int num, int weight) { Add(_extras, num, weight, "Extras"); }

void CountWeightChipset::RemoveChip(int num) {
    for (Items* items : {&_chips, &_extras}) {
        auto found = std::ranges::find(*items, num, &ChipsetItem::num);
        if (found == items->end()) continue;
        items->erase(found);
        return RecalculateWeight();
    }
}

void CountWeightChipset::Clear() {
    _chipsCount = 0;
    _chips.clear();
    _extras.clear();
}

// Colours are searched before extras. The pointer leads into a vector, so it must not be kept
// across an add, a removal or Clear.
auto CountWeightChipset::Find(int num) const -> const ChipsetItem* {
    for (const Items* items : {&_chips, &_extras})
        if (auto found = std::ranges::find(*items, num, &ChipsetItem::num); found != items->end()) return &*found;
    return nullptr;
}

float CountWeightChipset::GetProbability(int num) const {
    const ChipsetItem* item = Find(num);
    if (!item) throw std::out_of_range("The chip set has no such chip.");
    // This is the weight that the level asked for, not the one that shifts with the board.
    return item->patternWeight;
}
void CountWeightChipset::SetProbability(int num, float weight) {
    auto* item = const_cast<ChipsetItem*>(Find(num));
    if (!item) throw std::out_of_range("The chip set has no such chip.");
    // For a colour, the weight of the coming draw stays as it is. The new value reaches it when a
    // later draw recalculates.
    item->patternWeight = weight;
    RecalculateWeight();
}

// --- what is on the board

void CountWeightChipset::Count(int num, int change) {
    auto* item = const_cast<ChipsetItem*>(Find(num));
    if (!item) return;
    item->count += change;
    // Only colours enter the total, so extras on the board do not press down the shares of the
    // colours.
    if (item >= _chips.data() && item < _chips.data() + _chips.size()) _chipsCount += change;
}

float CountWeightChipset::PatternSum() const {
    float sum = 0;
    for (const ChipsetItem& item : _chips) sum += item.patternWeight;
    return sum;
}
void CountWeightChipset::RecalculateWeight() {
    float sum = PatternSum();
    for (ChipsetItem& item : _chips) item.patternDistribution = item.patternWeight / sum;
}

// A colour with more than twice its share gets a weight below zero: it does not come.
void CountWeightChipset::RecalculateCountWeight() {
    // With no colours counted a share would divide by zero, so the last weights stay in force.
    if (_chipsCount <= 0) return;
    float sum = PatternSum();
    for (ChipsetItem& item : _chips) {
        float share = static_cast<float>(item.count) / static_cast<float>(_chipsCount);
        // Four colours of 100 give a sum of 400 and a distribution of 0.25 each. With 10 of 40
        // chips on the board a colour weighs 400 * (0.5 - 0.25) = 100, its pattern weight; with
        // none it weighs 200, with 20 it weighs 0.
        item.weight = sum * (2 * item.patternDistribution - share);
    }
}

// --- draws

int CountWeightChipset::Draw(const Items& items) {
    std::vector<float> weights;
    for (const ChipsetItem& item : items) weights.push_back(item.weight);
    int drawn = RandFuncs::Sample(weights, Utils::Chance());
    return drawn < 0 ? 0 : items[static_cast<size_t>(drawn)].num;   // an empty set gives cherries
}

int CountWeightChipset::GetRandomChipId() {
    int colours = static_cast<int>(_chips.size()), all = colours + static_cast<int>(_extras.size());
    // The number of kinds in each list decides which one is drawn from, not their weights.
    return Utils::Chance().Below(all + 1) <= colours ? GetRandomSimpleChipId() : Draw(_extras);
}
int CountWeightChipset::GetRandomSimpleChipId() {
    int drawn = Draw(_chips);
    // Done after the draw, so chips that come or go now count from the next draw on. The first
    // draw goes by the plain pattern weights.
    RecalculateCountWeight();
    return drawn;
}

std::vector<std::pair<int, float>> CountWeightChipset::GetColorWeightlist() const {
    std::vector<std::pair<int, float>> list;
    for (const ChipsetItem& item : _chips) list.emplace_back(item.num, item.patternWeight);
    return list;
}
