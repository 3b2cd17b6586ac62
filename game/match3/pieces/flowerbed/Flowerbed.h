#pragma once

#include "game/match3/pieces/Block.h"

class ParticleSystem;
class Renderer;
class SpriteListResource;

// A tub of fruit, tied up. Every blow cuts a rope; after the last one it throws its fruit onto the board, in place of
// fruit that nobody wants. Then the ropes grow back, and so on to the end of the level.
class Flowerbed : public Block {
 public:
    enum class TypeFlowerBed {
        DisActiveRopes,   // a picture for each rope
        ActiveRopes,      // one for each state, by the ropes that are left; none while all hold
    };
    TypeFlowerBed typeFlowerbed = TypeFlowerBed::DisActiveRopes;
    Ref<ParticleSystem> processParticles;         // while it throws
    std::vector<Ref<SpriteRenderer>> chipSlots;   // the fruit in the tub
    Ref<SpriteListResource> fruits;               // its looks by colour
    std::vector<Ref<Renderer>> levelSprites;      // of the ropes; it takes as many blows

    void Initialize() override;
    void TryCrush() override;   // also twice in one event; not while it throws
    bool TakesBlows() const override { return !_animating; }
    void SetTargetsSprites();   // to the colour that it throws, its `id`
    void SetVisibleFuitsOnBox(bool visible, size_t count);

    bool OnPointerClick(IHandlerVisitor& visitor) override;
    void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) override;

 private:
    struct Thrown {
        Ref<Slot> slot;
        Ref<Chip> chip;
    };
    void ShowRopes();
    void ShowCut() const;
    Routine ThrowRoutine();
    Routine ThrowFruit();
    float ThrowAt(Slot& target, Chip& fruit);   // returns the seconds of its flight
    Routine GrowRopes();

    bool _animating = false;
};
