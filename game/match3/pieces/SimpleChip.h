#pragma once

#include <vector>

#include "game/match3/board/BusyCounter.h"
#include "game/match3/pieces/Collectible.h"

class Sprite;
class SpriteRenderer;

// The fruit: counts for a goal, or bursts.
class SimpleChip : public Collectible {
 public:
    Ref<SpriteRenderer> Sr;
    std::vector<Ref<Sprite>> sprites;   // it wears one of them

    bool matching() const { return static_cast<bool>(_matching); }
    void SetMatching(bool value);   // holds the session's counter

    Routine DestroyChipFunction(bool notify);
    Routine DestroyChipNowRoutine();

    void WhenCreated() override;
    void WhenDisabled() override;

 private:
    BusyHold _matching;
};
