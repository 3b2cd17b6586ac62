#pragma once

#include "game/match3/pieces/CoverAbility.h"

// Keeps everything from a chip that is between two places. Nobody sees it.
class FullLockAbility : public CoverAbility {
 public:
    int GetLayer() const override { return _layer; }
    void SetLayer(int layer) override { _layer = layer; }

    bool OnExplode(Interact::Explosion) override { return true; }
    bool OnMatchNear(int) override { return true; }
    bool OnClick(IHandlerVisitor&) override { return true; }

 private:
    int _layer = 20;
};
