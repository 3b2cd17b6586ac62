#pragma once

#include "game/match3/board/Chip.h"

// A box of up to three layers, perhaps with a toy in it.
class ToyBox : public Chip {};
