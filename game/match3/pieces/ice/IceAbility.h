#pragma once

#include "game/match3/board/Ability.h"

// Ice over a chip.
class IceAbility : public Ability {};
