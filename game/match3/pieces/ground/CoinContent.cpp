/*
 * Keeps a count of coins and a row of pictures in step: each blow reports one coin, and the one
 * that brings the count to zero destroys the composite around it.
 */
#include "game/match3/pieces/ground/CoinContent.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/match3/board/Constants.h"
#include "game/match3/goals/CollectItemData.h"
#include "game/match3/pieces/ground/GroundComposite.h"
#include "game/match3/view/ArtRootComponent.h"

using Match3Engine::Constants;

DESCRIBE(CoinContent) {
    type.Base<ContentItem>();
    type.Field("artRoot", &CoinContent::_artRoot);
    type.Field("coinRenderers", &CoinContent::_coinRenderers);
}

void CoinContent::Initialize(int power) {
    // With three pictures a power of 5 becomes 3, so no coin is counted that cannot be seen.
    _power = std::clamp(power, 0, static_cast<int>(_coinRenderers.size()));
    ShowFirst(_coinRenderers, _power);
}

bool CoinContent::Attack() {
    CollectItemData::Report(Constants::Ground, *object, Constants::GROUND_COIN_COLLECT_EFFECT);
    if (--_power > 0) ShowFirst(_coinRenderers, _power);
    else _rootComposite->Destroy();
    return true;
}
