#include "game/ui/parts/UIUpdater.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(UIUpdater) { type.Base<Component>(); }

void UIUpdater::StartUpdater(std::function<void()> action, float periodSeconds) {
    _updateAction = std::move(action);
    _startDelay = periodSeconds;
    _delay = 0;
    SetEnabled(true);
}

void UIUpdater::StopUpdater() {
    SetEnabled(false);
    _updateAction = nullptr;
}

void UIUpdater::EachFrame() {
    _delay -= FrameSeconds();
    if (_delay >= 0) return;
    _delay = _startDelay;
    if (auto action = _updateAction) action();   // a copy: it may stop the updater
}
