#pragma once

#include <typeinfo>

#include "game/match3/goals/LevelMiniLogic.h"

class Chip;
class SlotGenerator;

// Lets a special piece come in with the new chips: while the level wants more of them, they are in its chip set.
class SpawnMiniLogic : public LevelMiniLogic {
 public:
    void EachFrame() override;
    void ResetAll() override;
    void WhenDestroyed() override;

 protected:
    // Its number in the chip set, and the kind by which the board lists it: a piece's chip may wear another one's id.
    void Begin(int chance, int max, int generatedId, const std::type_info& kind);
    virtual bool WantsMore() const = 0;
    virtual void WhenBorn(Chip& chip) = 0;
    int OnField() const;

    int _bornChance = 0, _maxOnField = 0;

 private:
    void ChipGenerated(Chip* chip, SlotGenerator* generator);
    void StopListening();

    bool IsMine(const Chip& chip) const;

    int _generatedId = 0;
    const std::type_info* _kind = nullptr;
    bool _waitForGeneration = false;   // it is in the chip set
};
