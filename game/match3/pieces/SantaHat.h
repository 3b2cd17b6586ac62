#pragma once

#include "engine/base/Routine.h"
#include "game/match3/board/Chip.h"

// A chip that is gathered once, when it comes to rest in a basket. Blasts do not harm it.
class CollectibleChip : public Chip {
 public:
    bool DoExplode(Interact::Explosion) override { return true; }
    virtual void DoCollect() {}
    void Step(float seconds) override;

 private:
    bool _collecting = false;
};

// A bobble hat on its way down.
class SantaHat : public CollectibleChip {
 public:
    bool DoExplode(Interact::Explosion) override { return false; }   // who hits it learns that nothing came of it
    void DoCollect() override;
    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    Routine CollectRoutine();
};
