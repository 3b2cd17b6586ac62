#pragma once

#include "game/match3/board/Ability.h"

// Honey on a cell. It spreads.
class HoneyAbility : public Ability {};
