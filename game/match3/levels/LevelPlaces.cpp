#include "game/match3/levels/LevelPlaces.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/match3/levels/LevelLoadController.h"

DESCRIBE(LevelPlaces::Place) {
    type.Field("name", &LevelPlaces::Place::name);
    type.Field("bundle", &LevelPlaces::Place::bundle);
}
DESCRIBE(LevelPlaces) {
    type.Base<Asset>();
    type.Field("places", &LevelPlaces::places);
}

const LevelPlaces::Place* LevelPlaces::Of(int level) const {
    if (places.empty()) return nullptr;
    const auto ten = static_cast<size_t>(std::max(level - 1, 0) / kLevelsAtAPlace);
    return &places[ten % places.size()];
}

const LevelPlaces::Place* LevelPlaces::Current() {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded("settings_levels")) return nullptr;
    auto* all = bundles->GetBundleAssetByName<LevelPlaces>("settings_levels", "LevelPlaces");
    return all ? all->Of(LevelLoadController::CurrentLevel) : nullptr;
}
