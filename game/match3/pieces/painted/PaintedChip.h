#pragma once

#include "game/match3/pieces/GoalChip.h"

class SpriteListResource;
class SpriteRenderer;

// Painted in the colour of a fruit: it is collected when that fruit is matched beside it, or by a blast.
class PaintedChip : public GoalChip {
 public:
    Ref<SpriteRenderer> bodyRenderer;
    int targetReactionColor = -1;

    bool Collect();   // once

    void WhenPlaced() override;
    bool DoExplode(Interact::Explosion) override { return Collect(); }
    bool DoMatchNear(int nearId) override { return nearId == targetReactionColor && Collect(); }

 protected:
    virtual const SpriteListResource* Looks() const = 0;     // by colour
    virtual const char* CollectEffectPrefix() const = 0;     // its flying copies are by colour, too

 private:
    Routine CollectRoutine();
    bool _destroyed = false;
};
