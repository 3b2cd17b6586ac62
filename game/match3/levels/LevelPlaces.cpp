#include "game/match3/levels/LevelPlaces.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/core/PlayedLevel.h"

DESCRIBE(LevelPlaces::Place) {
    type.Fields<&LevelPlaces::Place::name, &LevelPlaces::Place::bundle, &LevelPlaces::Place::music>();
}
DESCRIBE(LevelPlaces::Track) {
    type.Fields<&LevelPlaces::Track::type, &LevelPlaces::Track::key, &LevelPlaces::Track::last,
                &LevelPlaces::Track::bundle>();
}
DESCRIBE(LevelPlaces) {
    type.Base<Asset>();
    type.Fields<&LevelPlaces::places, &LevelPlaces::tracks>();
}

std::string LevelPlaces::BundleOf(Match3Type type, std::string_view key, int level) const {
    for (const Track& track : tracks)
        if (track.type == type && (track.key.empty() || track.key == key) && (track.last == 0 || level <= track.last)) return track.bundle;
    if (places.empty()) return {};
    const auto ten = static_cast<size_t>(std::max(level - 1, 0) / kLevelsAtAPlace);
    return places[ten % places.size()].bundle;
}

static const LevelPlaces* All() {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded("settings_levels")) return nullptr;
    return bundles->GetBundleAssetByName<LevelPlaces>("settings_levels", "LevelPlaces");
}

std::string LevelPlaces::CurrentBundle() {
    const LevelPlaces* all = All();
    return all ? all->BundleOf(PlayedLevel::Match3Type, PlayedLevel::LevelKey.Get(), PlayedLevel::CurrentLevel) : "";
}

std::string LevelPlaces::CurrentMusic() {
    const LevelPlaces* all = All();
    if (!all) return {};
    auto place = std::ranges::find(all->places, CurrentBundle(), &Place::bundle);
    return place == all->places.end() ? "" : place->music;
}
