#pragma once

#include "game/match3/board/Ability.h"

// A place that the panther wants to reach.
class PantherTargetAbility : public Ability {};
