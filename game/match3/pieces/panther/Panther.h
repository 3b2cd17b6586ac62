#pragma once

#include "engine/base/Routine.h"
#include "game/match3/board/Chip.h"

class Sprite;
class SpriteRenderer;

// Walks along its path as soon as the way is free: PantherAIContloller tells it where to. It does not fall, and no line
// or blast moves it.
class Panther : public Chip {
 public:
    float moveSpeed = 5;   // units of the world a second
    Ref<SpriteRenderer> picture;
    Ref<Sprite> front, back, side;   // the side that looks to the left

    void Look(Vec2 direction);                // nowhere: as it did
    Routine MoveToRoutine(Ref<Slot> target);   // to the next cell, and into it
    void Meow();

    bool DoClick(IHandlerVisitor& visitor) override;
    void WhenCreated() override;
    void WhenDestroyed() override;
};
