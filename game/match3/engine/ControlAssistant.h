#pragma once

#include "engine/scene/World.h"

// Who may touch the board. Locks are counted.
class ControlAssistant {
 public:
    static void LockInput();
    static void UnlockInput();
    static void UnlockAllInput();
    static bool IsLocked() { return locks > 0; }

 private:
    static inline WorldValue<int> locks;
};
