#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/match3/board/ChipBehaviour.h"

class PooledEffect;
class Slot;

// Swapped with a fruit, it strikes all of that kind with lightning, and each bursts as it is hit. Nothing else sets it
// off, and nothing destroys it.
class Rainbow : public ChipBehaviour {
 public:
    float LightningBornDelay = 0.1f;   // seconds between two bolts; less when there are many
    Ref<Chip> chip;

    void DestroyChipFunction(bool notify);
    void ActivateForChips(int id);

    Chip* GetChip() const override { return chip; }
    bool OnPointerClick(IHandlerVisitor& visitor) override;

    void WhenCreated() override;
    void WhenStarted() override;
    void WhenDestroyed() override;

 private:
    // A chip on its list, with what it gets back when something saves it.
    struct Struck {
        Ref<Chip> chip;
        Ref<Slot> slot;
        bool lockMatch;
        std::string clip;   // what it played; empty: nothing
        Ref<PooledEffect> glow;
        std::optional<int> id;   // its neighbours shall hear of it
    };
    void Strike(Struck& struck) const;
    static void Burst(Struck& struck);
    Routine ActivateForChipsRoutine();
    std::vector<Struck> FindChips(const Slot& around) const;

    int _actId = 0;
    int birth = 0;   // the board event in which it appeared
};
