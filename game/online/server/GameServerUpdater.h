#pragma once

#include "engine/scene/Component.h"

class GameServer;

// Asks the game server again and again what waits there for the player. Off until the client is there.
class GameServerUpdater : public Component {
 public:
    void StartUpdater(GameServer& target);
    void EachFrame() override;
    void WhenPaused(bool paused) override;   // who comes back has heard nothing for a while

 private:
    GameServer* _target = nullptr;   // lives as long as the world
};
