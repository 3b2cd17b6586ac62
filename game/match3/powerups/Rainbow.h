#pragma once

#include <string>
#include <vector>

#include "game/match3/board/ChipBehaviour.h"

class Slot;

// Swapped with a fruit, it strikes all of that kind with lightning and then takes them at once. Nothing else sets it
// off, and nothing destroys it.
class Rainbow : public ChipBehaviour {
 public:
    float LightningBornDelay = 0.1f;   // seconds between two bolts
    Ref<Chip> chip;

    void DestroyChipFunction(bool notify);
    void ActivateForChips(int id);

    Chip* GetChip() const override { return chip; }
    bool OnPointerClick(IHandlerVisitor& visitor) override;

    void WhenCreated() override;
    void WhenStarted() override;
    void WhenDestroyed() override;

 private:
    // A chip that waits for the end of the show, with what it has to get back.
    struct Struck {
        Ref<Chip> chip;
        Ref<Slot> slot;
        bool lockMatch;
        std::string clip;   // what it played; empty: nothing
    };
    Routine ActivateForChipsRoutine();
    std::vector<Struck> FindChips(const Slot& around) const;

    int _actId = 0;
    int birth = 0;   // the board event in which it appeared
};
