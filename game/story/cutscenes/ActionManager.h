#pragma once

#include "game/core/MonoSingleton.h"

// Plays cutscenes. There are none yet.
class ActionManager : public MonoSingleton<ActionManager> {
 public:
    bool IsRunning = false;
    bool DoStart();
    void Stop() { IsRunning = false; }
    void Pause(bool pause) {}
};
