#pragma once

#include <functional>

#include "engine/scene/Component.h"

// Calls an action at once and then again and again: countdowns are written anew each second.
class UIUpdater : public Component {
 public:
    void StartUpdater(std::function<void()> action, float periodSeconds);
    void StopUpdater();

    void EachFrame() override;

 private:
    std::function<void()> _updateAction;
    float _startDelay = 0, _delay = 0;   // seconds between two calls, and up to the next one
};
