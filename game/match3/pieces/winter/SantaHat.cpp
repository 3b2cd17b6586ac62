#include "game/match3/pieces/winter/SantaHat.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"

DESCRIBE(SantaHat) { type.Base<CollectibleChip>(); }

void SantaHat::DoCollect() { Run(CollectRoutine(Match3Engine::Constants::SANTA_HAT_COLLECT_EFFECT)); }
