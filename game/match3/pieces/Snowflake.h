#pragma once

#include "game/match3/board/Chip.h"

// Melts at every match on it or beside it.
class Snowflake : public Chip {};
