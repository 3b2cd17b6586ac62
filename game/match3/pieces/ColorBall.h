#pragma once

#include "game/match3/board/Chip.h"

// Pops when fruit of its colour is matched beside it.
class ColorBall : public Chip {};
