#pragma once

#include <vector>

#include "engine/base/Routine.h"
#include "engine/graphics/Sprite.h"
#include "game/match3/board/BusyCounter.h"
#include "game/match3/board/ChipBehaviour.h"

class SpriteRenderer;

// Matches like fruit of its colour, counts for its goal, and sends rockets to what the other open goals need.
class Firework : public ChipBehaviour {
 public:
    int Id = 0;   // its colour
    Ref<SpriteRenderer> Sr;
    std::vector<Ref<Sprite>> sprites;   // by colour
    Ref<SceneObject> RocketStart;
    Ref<Chip> chip;

    void Initialize();
    Routine DestroyChipFunction(bool notify);

    Chip* GetChip() const override { return chip; }
    void ReadCell(const CellData& cell) override;
    void WhenCreated() override;

 private:
    Routine TaskChipsDestroyRoutine(int rocketCount);
};
