#pragma once

#include "game/core/MonoSingleton.h"
#include "game/match3/rules/Match3TaskLogic.h"

// Tunes the game to the device from afar. Nobody starts it yet.
class KadrelController : public MonoSingleton<KadrelController> {};

// Measures how fast a level runs.
class KadrelMatch3TaskLogic : public Match3TaskLogic {};
