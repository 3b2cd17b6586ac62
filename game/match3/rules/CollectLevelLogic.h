#pragma once

#include "game/match3/rules/LevelLogic.h"

// A level that is won by collecting. It has no goals yet.
class CollectLevelLogic : public LevelLogic {};
