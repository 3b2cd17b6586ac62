#include "game/match3/pieces/painted/EasterEgg.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/pieces/SpriteListResource.h"

DESCRIBE(EasterEgg) {
    type.Base<PaintedChip>();
    type.Field("resource", &EasterEgg::_resource);
}

void EasterEgg::ReadCell(const CellData& cell) { targetReactionColor = cell.fruit; }
const SpriteListResource* EasterEgg::Looks() const { return _resource; }
const char* EasterEgg::CollectEffectPrefix() const { return Match3Engine::Constants::EASTER_EGG_COLLECT_EFFECT_PREFIX; }
