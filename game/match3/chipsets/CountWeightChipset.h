#pragma once

#include "game/match3/chipsets/ChipSet.h"

// Keeps the colours on the board near their weights: after each draw, rare ones weigh more and frequent ones less.
// Special chips share a draw of their own, whatever their weights are beside the colours.
class CountWeightChipset : public IChipset {
 public:
    void AddChip(int num, int weight) override;
    void AddExtraChip(int num, int weight) override;
    void RemoveChip(int num) override;
    bool HasChip(int num) const override { return Find(num) != nullptr; }
    float GetProbability(int num) const override;
    void SetProbability(int num, float weight) override;
    void Clear() override;
    int GetRandomChipId() override;
    int GetRandomSimpleChipId() override;
    std::vector<std::pair<int, float>> GetColorWeightlist() const override;
    void OnCreate(int num) override { Count(num, 1); }
    void OnDestroy(int num) override { Count(num, -1); }

 private:
    struct ChipsetItem {
        int num, count;   // on the board
        float weight;     // for the next draw
        float patternWeight, patternDistribution;   // as the level wants it; its share of all colours
    };
    using Items = std::vector<ChipsetItem>;

    static bool Add(Items& items, int num, int weight, const char* list);
    static int Draw(const Items& items);
    const ChipsetItem* Find(int num) const;
    float PatternSum() const;
    void RecalculateWeight();
    void RecalculateCountWeight();
    void Count(int num, int change);

    int _chipsCount = 0;
    Items _chips, _extras;
};
