#pragma once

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
    void Begin(int chance, int max, int generatedId, int chipId);   // the chip set and the chips may number it apart
    virtual bool WantsMore() const = 0;
    virtual void WhenBorn(Chip& chip) = 0;
    int OnField() const;

    int _bornChance = 0, _maxOnField = 0;

 private:
    void ChipGenerated(Chip* chip, SlotGenerator* generator);
    void StopListening();

    int _generatedId = 0, _chipId = 0;
    bool _waitForGeneration = false;   // it is in the chip set
};
