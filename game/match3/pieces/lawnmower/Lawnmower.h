#pragma once

#include "game/match3/board/Chip.h"

// A machine that fills up with fruit of one colour and then mows its row or column.
class Lawnmower : public Chip {};
