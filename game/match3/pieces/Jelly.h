#pragma once

#include <vector>

#include "engine/base/Routine.h"
#include "engine/graphics/Sprite.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/pieces/Immovable.h"

class SpriteRenderer;

// Grass under a chip: it loses a level whenever the chip over it goes, or a blast hits its bare cell.
class Jelly : public Immovable, public IJellyEventHandler {
 public:
    int level = 1;
    std::vector<Ref<Sprite>> sprites;   // by level, from 1 on

    void Initialize() override;
    virtual bool ProcessExplodeIn();   // a blast hits the bare cell
    void OnChipDestroy(Slot* targetSlot) override;

    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    Routine CrushRoutine();
    void ShowLevel();

    Ref<SpriteRenderer> sr;
    bool isListening = false;
};
