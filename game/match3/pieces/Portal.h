#pragma once

#include <vector>

#include "engine/base/Routine.h"
#include "engine/graphics/Sprite.h"
#include "game/match3/pieces/Immovable.h"

class SpriteRenderer;

// Chips enter a portal with a negative id and leave by the one with the same id above 0, one at a time, whenever that one
// is free and nothing else happens.
class Portal : public Immovable {
 public:
    bool isInput = false;
    Ref<Portal> Connected;
    Ref<SceneObject> inPicture, outPicture;
    Ref<SpriteRenderer> mark;
    std::vector<Ref<Sprite>> marks;   // by pair, from 1 on: which two belong together

    void Initialize() override;

 private:
    Routine WorkRoutine();
    Routine Teleport(Ref<Chip> chip);
    static bool IsOpen(const Slot& slot);
    bool CanTeleport() const;
};
