#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/scene/World.h"

// The kinds of chips that come into a level, and how often each one comes. The colours of the level are one list, what
// its goals add meanwhile (acorns, juice) another.
class IChipset {
 public:
    virtual ~IChipset() = default;
    virtual void AddChip(int num, int weight) = 0;
    virtual void AddExtraChip(int num, int weight) = 0;
    virtual void RemoveChip(int num) = 0;
    virtual bool HasChip(int num) const = 0;
    virtual float GetProbability(int num) const = 0;   // a chip that it lacks is an error
    virtual void SetProbability(int num, float weight) = 0;
    virtual void Clear() = 0;
    virtual int GetRandomChipId() = 0;
    virtual int GetRandomSimpleChipId() = 0;   // a colour
    virtual std::vector<std::pair<int, float>> GetColorWeightlist() const = 0;

    // Every chip says when it comes and goes, for chip sets that count.
    virtual void OnCreate(int /*num*/) {}
    virtual void OnDestroy(int /*num*/) {}
};

// The chip set of the level being played. Its kind is what the level's data says when it is first needed.
class ChipSet {
 public:
    static void AddChip(int num, int probability) { GetChipset().AddChip(num, probability); }
    static void AddExtraChip(int num, int probability) { GetChipset().AddExtraChip(num, probability); }
    static void RemoveChip(int num) { GetChipset().RemoveChip(num); }
    static bool HasChip(int num) { return GetChipset().HasChip(num); }
    static float GetProbability(int num) { return GetChipset().GetProbability(num); }
    static void SetProbability(int num, float probability) { GetChipset().SetProbability(num, probability); }
    static int GetRandomChipId() { return GetChipset().GetRandomChipId(); }
    static int GetRandomSimpleChipId() { return GetChipset().GetRandomSimpleChipId(); }
    static void Clear() { _chipsetImpl.Get().reset(); }
    static void SetChipset(std::shared_ptr<IChipset> chipset) { _chipsetImpl = std::move(chipset); }
    static IChipset& GetChipset();

    static void OnCreate(int num) {
        if (auto& chipset = _chipsetImpl.Get()) chipset->OnCreate(num);
    }
    static void OnDestroy(int num) {
        if (auto& chipset = _chipsetImpl.Get()) chipset->OnDestroy(num);
    }

 private:
    static inline WorldValue<std::shared_ptr<IChipset>> _chipsetImpl;
};
