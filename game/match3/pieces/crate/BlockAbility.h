#pragma once

#include "game/match3/board/Ability.h"

// Boards nailed over a cell or a chip.
class BlockAbility : public Ability {};
