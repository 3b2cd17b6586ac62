#pragma once

#include "game/match3/board/Chip.h"

// Is gathered at the bottom of the board. Blows on its way freeze it.
class IceMushroom : public Chip {};
