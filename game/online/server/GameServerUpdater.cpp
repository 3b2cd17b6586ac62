#include "game/online/server/GameServerUpdater.h"

#include <limits>

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/online/server/GameServer.h"

DESCRIBE(GameServerUpdater) { type.Base<Component>(); }

void GameServerUpdater::StartUpdater(GameServer& target) {
    _target = &target;
    SetEnabled(true);
}

void GameServerUpdater::WhenPaused(bool paused) {
    if (paused || !_target) return;
    const bool isAwaited = _target->NextCheckTime == std::numeric_limits<double>::max();
    if (!isAwaited) _target->CheckServer();
}

void GameServerUpdater::EachFrame() {
    if (_target && World::Current().clock.realTime > _target->NextCheckTime) _target->CheckServer();
}
