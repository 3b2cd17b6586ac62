#pragma once

#include <memory>

#include "game/match3/pieces/GoalChip.h"

class IExplosionInstruction;
class SpriteRenderer;

// Matches like fruit of its colour. Then, or when a blast reaches it, it flies to where the level needs it and blows
// that up.
class DragonRocket : public GoalChip {
 public:
    int explosionRadius = 0;   // 0 to 3
    Ref<SpriteRenderer> _bodyRenderer;

    void Initialize(int color);
    void Activate();   // once

    void ReadCell(const CellData& cell) override;
    void DestroyChip(bool) override { Activate(); }   // a match, a blast, or the end of the crate that it is in
    void WhenDestroyed() override;

 private:
    Routine LaunchRoutine();
    void SetTarget(Slot* cell);

    Ref<Slot> target;   // from the start until it is blown up
    std::shared_ptr<IExplosionInstruction> _explosion;
};
