#pragma once

#include <memory>

#include "game/match3/board/Chip.h"

class IExplosionInstruction;
class Slot;
class Sprite;
class SpriteRenderer;

// The player sends it to one side. It flies to the edge of the board, blows up every cell on its way, and ends with a
// bang. Blasts leave it alone.
class SwapRocket : public Chip {
 public:
    int explosionRadius = 0;   // of the bang, 0 to 3
    Ref<Sprite> flyRocket;    // what it looks like in flight
    Ref<SceneObject> fire;    // only then
    Ref<SpriteRenderer> rocketRenderer;
    int rainbowEnergy = 2;   // for the bottle
    float speed = 5;        // units of the world a second

    void Activate(Side side);                               // once; takes a move
    static Slot* GetNextSlot(const Slot& slot, Side side);   // over holes; none at the edge

    bool DoExplode(Interact::Explosion type) override { return type == Interact::Explosion::Fire; }
    bool DoClick(IHandlerVisitor& visitor) override;
    bool DoSwap(IHandlerVisitor& visitor, Side swapSide) override;

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    Routine DestroyLine(Side side);
    Routine MoveTo(Vec3 position);
    void SetFlyState(Side side);

    bool _activated = false;
    std::shared_ptr<IExplosionInstruction> _explosion;
};
