#pragma once

#include "game/match3/board/Chip.h"

// A box that stays in its cell and throws new chips onto the board.
class RiddleBox : public Chip {};
