#pragma once

#include <vector>

#include "game/match3/board/IBoardStep.h"
#include "game/match3/pieces/Collectible.h"
#include "game/match3/pieces/ground/GroundComposite.h"

// The earth of the editor of levels. Each blow breaks a stone; the one after the last stone digs out all jewels at once.
// On the boards that are played lies GroundComposite.
class Ground : public Collectible, public IBoardStep {
 public:
    std::vector<Ref<SpriteRenderer>> stones, jewels;   // as many are seen as it has
    Ref<BorderedTile> tile;                            // runs together with the earth around it
    int LockPower = 0, Jewels = 0;

    void Initialize();
    void SetLockPower(int power);
    void SetJewels(int count);
    void DetectBorders();

    Routine DestroyChipFunction(bool notify);
    void Step(float seconds) override;
    void WhenCreated() override;

 private:
    EdgeWatch watch;
};
