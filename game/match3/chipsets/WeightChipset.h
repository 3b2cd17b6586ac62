/*
 * Holds a plain list of numbers and weights for the colours and another for the extras. Changes
 * and lookups go straight to these lists, and there is no count of the board to keep up.
 */
#pragma once

#include "game/match3/chipsets/ChipSet.h"

// All chips draw by the same weights, special ones as well as colours.
class WeightChipset : public IChipset {
 public:
    struct ChipsetItem {
        int num = 0;
        float weight = 0;
    };
    using Items = std::vector<ChipsetItem>;

    WeightChipset() = default;
    // All the given items become colours; the extras start empty.
    explicit WeightChipset(Items chips) : _chips(std::move(chips)) {}

    void AddChip(int num, int weight) override { Add(_chips, num, weight); }
    // Add looks only into the list it is given, so one number can be a colour and an extra at
    // once.
    void AddExtraChip(int num, int weight) override { Add(_extraChips, num, weight); }
    void RemoveChip(int num) override;
    bool HasChip(int num) const override { return Find(num) != nullptr; }
    float GetProbability(int num) const override;
    void SetProbability(int num, float weight) override;
    void Clear() override { _chips.clear(), _extraChips.clear(); }
    int GetRandomChipId() override;
    int GetRandomSimpleChipId() override;
    std::vector<std::pair<int, float>> GetColorWeightlist() const override;

 private:
    static void Add(Items& items, int num, int weight);
    const ChipsetItem* Find(int num) const;

    Items _chips, _extraChips;
};
