#include "game/online/GameServer.h"

#include "engine/scene/World.h"

GameServer& GameServer::Instance() { return World::Current().Part<GameServer>(); }
