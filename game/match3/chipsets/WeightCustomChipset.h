#pragma once

#include "game/match3/chipsets/ChipSet.h"

// The usual chip set: what goals add takes its weight as a percentage of all draws, the colours share the rest.
class WeightCustomChipset : public IChipset {
 public:
    void AddChip(int num, int weight) override { Add(_chips, num, weight); }
    void AddExtraChip(int num, int weight) override { Add(_extraChips, num, weight); }
    void RemoveChip(int num) override;
    bool HasChip(int num) const override { return Find(num) != nullptr; }
    float GetProbability(int num) const override;
    void SetProbability(int num, float weight) override;
    void Clear() override { _chips.clear(), _extraChips.clear(); }
    int GetRandomChipId() override;
    int GetRandomSimpleChipId() override;
    std::vector<std::pair<int, float>> GetColorWeightlist() const override;

    struct ChipsetItem {
        int num, weight;
        float chanceBorder = 0;   // where its part of the range from 0 to 1 ends
    };

 private:
    using Items = std::vector<ChipsetItem>;
    void Add(Items& items, int num, int weight);
    const ChipsetItem* Find(int num) const;
    void Recalculate();

    Items _chips, _extraChips;
};
