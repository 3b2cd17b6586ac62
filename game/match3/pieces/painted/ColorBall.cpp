#include "game/match3/pieces/painted/ColorBall.h"

#include "engine/base/Describe.h"
#include "game/content/bundles/ResourceManager.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/LevelData.h"
#include "game/match3/input/IHandlerVisitor.h"
#include "game/match3/pieces/SpriteListResource.h"

using Match3Engine::Constants;

DESCRIBE(ColorBall) { type.Base<PaintedChip>(); }

void ColorBall::ReadCell(const CellData& cell) { targetReactionColor = cell.colorBallColor; }
const SpriteListResource* ColorBall::Looks() const {
    return ResourceManager::GetResource<ColorBallResource>(Constants::PATH_TO_COLORBALL_BUILD_SETTINGS);
}
const char* ColorBall::CollectEffectPrefix() const { return Constants::COLOR_BALL_COLLECT_EFFECT_PREFIX; }

bool ColorBall::DoClick(IHandlerVisitor& visitor) {
    visitor.OnClick(this);
    return true;
}
