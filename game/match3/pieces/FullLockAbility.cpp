/*
 * Holds the type description of FullLockAbility; its behaviour is inline in the header.
 */
#include "game/match3/pieces/FullLockAbility.h"

#include "engine/base/Describe.h"

DESCRIBE(FullLockAbility) { type.Base<Ability>(); }
