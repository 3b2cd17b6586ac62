#pragma once

#include "game/match3/board/ChipBehaviour.h"

// A bottle top that gives extra moves.
class Cap : public ChipBehaviour {};
