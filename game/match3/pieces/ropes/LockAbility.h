#pragma once

#include "game/match3/board/Ability.h"

// Rope around a chip.
class LockAbility : public Ability {};
