#pragma once

#include "game/match3/goals/Charge.h"
#include "game/match3/pieces/Block.h"

class SpriteListResource;

// Fed with enough fruit of its colour, it drills along its row or column to both sides, up to the next thing that does
// not give way, and is gone. No blow harms it.
class BidirectionalDrill : public Block {
 public:
    int targetColor = -1;
    int activateCount = 1;   // how much fruit it needs
    MoveDirection viewDirection = MoveDirection::Left;
    Ref<SpriteListResource> fruits, juices;
    Ref<SpriteRenderer> wanted, eaten;            // the fruit in its window, and behind it the juice, which rises with its charge
    Ref<Sprite> lying, upright;                   // its case
    std::vector<Ref<SceneObject>> tips;           // the first points to where it looks, the second one back

    int Bottle() const { return _bottleCount; }   // the fruit that it has

    void ReadCell(const CellData& cell) override;
    void Initialize() override;
    void TryCrush() override {}
    bool TakesBlows() const override { return false; }
    void WhenDestroyed() override;

 private:
    void CreateTask();
    void UpdateBottle(CollectingTask* task);
    void Activate();
    Routine DrillRoutine();
    Routine DrillLine(Side side, Ref<SceneObject> tip);

    int _bottleCount = 0;
    Charge charge;
};
