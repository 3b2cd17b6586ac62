#pragma once

#include "engine/base/Routine.h"
#include "game/match3/pieces/Immovable.h"

// Chips enter a portal with a negative id and leave by the one with the same id above 0, one at a time, whenever that one
// is free and nothing else happens.
class Portal : public Immovable {
 public:
    bool isInput = false;
    Ref<Portal> Connected;
    Ref<SceneObject> inPicture, outPicture;

    void Initialize() override;

 private:
    Routine WorkRoutine();
    Routine Teleport(Ref<Chip> chip);
    static bool IsOpen(const Slot& slot);
    bool CanTeleport() const;
};
