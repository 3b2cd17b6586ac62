#pragma once

#include "engine/base/Routine.h"
#include "engine/scene/Component.h"
#include "game/match3/board/Handlers.h"

class Panther;
class Slot;

// Whenever something on the path has gone, the panther walks on as far as the way is free, or to the next place that it
// wants to reach. The board waits for it.
class PantherAIContloller : public Component, public IJellyEventHandler, public IBlockDestroyEventHandler, public IColorBottleDestroyHandler {
 public:
    void OnChipDestroy(Slot* targetSlot) override;
    void OnBlockDestroy(Slot* targetSlot) override { OnChipDestroy(targetSlot); }
    void OnBottleDestroy(Slot* targetSlot) override { OnChipDestroy(targetSlot); }

    void WhenCreated() override;
    void WhenStarted() override;
    void WhenDestroyed() override;

 private:
    Routine Walk();
    Routine WaitForBoard();
    bool IsWayFree() const;
    Slot* Here() const;
    void LookAhead() const;

    Ref<Panther> _owner;
    RoutineHandle _walk, _wait;
};
