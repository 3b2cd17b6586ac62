#pragma once

#include "game/match3/board/Ability.h"

// Keeps everything from a chip that is between two places. Nobody sees it.
class FullLockAbility : public Ability {
 public:
    int GetLayer() const override { return _layer; }
    void SetLayer(int layer) override { _layer = layer; }

    bool OnMatch() override { return true; }
    bool OnExplode(Interact::Explosion) override { return true; }
    bool OnMatchNear(int) override { return true; }
    bool OnPressDown(IHandlerVisitor&) override { return true; }
    bool OnPressUp(IHandlerVisitor&) override { return true; }
    bool OnClick(IHandlerVisitor&) override { return true; }
    bool OnSwap(IHandlerVisitor&, Side) override { return true; }
    bool OnMove(IHandlerVisitor&, Vec3) override { return true; }

 private:
    int _layer = 20;
};
