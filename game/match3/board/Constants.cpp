/*
 * Works out the cells around a bomb and answers lookups of coins and goal texts. One table of
 * half-widths feeds two builders, one for the cells destroyed and one for the ring just outside
 * them. Each set of maps is built on first request and then handed out by reference, so callers
 * share it.
 */
#include "game/match3/board/Constants.h"

#include <cstdlib>

#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/match3/board/Chip.h"
#include "game/match3/goals/TaskDataBase.h"

namespace Match3Engine {

// How far a bomb reaches to both sides of its own row, of the next one, and so on.
static const std::array<std::vector<int>, 4> kHalfWidths{{{1, 0}, {2, 2, 1}, {3, 3, 2, 1}, {4, 4, 4, 3, 2}}};

using Map = std::vector<CellOffset>;
using Maps = std::array<Map, 4>;

// Radius 0 has half-widths {1, 0}: rows -1, 0 and 1 give (0,-1), (-1,0), (1,0) and (0,1).
static Maps MakeExplosionMaps() {
    Maps maps;
    for (size_t radius = 0; radius < maps.size(); ++radius) {
        const auto& halfWidths = kHalfWidths[radius];
        int rows = static_cast<int>(halfWidths.size()) - 1;
        for (int y = -rows; y <= rows; ++y) {
            int half = halfWidths[static_cast<size_t>(std::abs(y))];
            for (int x = -half; x <= half; ++x)
                if (x || y) maps[radius].push_back({x, y});
        }
    }
    return maps;
}

static Maps MakeImpulseMaps() {
    Maps maps;
    for (size_t radius = 0; radius < maps.size(); ++radius) {
        const auto& halfWidths = kHalfWidths[radius];
        // One row more than the explosion has: the extra rows close the ring at both ends, as wide
        // as the outermost destroyed row.
        int rows = static_cast<int>(halfWidths.size());
        for (int y = -rows; y <= rows; ++y) {
            if (std::abs(y) == rows) {
                for (int x = -halfWidths.back(); x <= halfWidths.back(); ++x) maps[radius].push_back({x, y});
            } else {
                // One step past the destroyed cells: for radius 0 that is x = -2 and 2 in row 0.
                int beyond = halfWidths[static_cast<size_t>(std::abs(y))] + 1;
                maps[radius].insert(maps[radius].end(), {{-beyond, y}, {beyond, y}});
            }
        }
    }
    return maps;
}

const Map& Constants::GetExplosionMap(int radius) {
    static const Maps _explosionMap = MakeExplosionMaps();
    // A radius outside 0 to 3 makes at() throw.
    return _explosionMap.at(static_cast<size_t>(radius));
}
const Map& Constants::GetImpulseMap(int radius) {
    static const Maps _impulseMap = MakeImpulseMaps();
    return _impulseMap.at(static_cast<size_t>(radius));
}

int Constants::GetCoinsByBomb(int radius) {
    // A negative radius becomes a huge index, fails the check and earns 0.
    auto index = static_cast<size_t>(radius);
    return index < COINS_FOR_BOMB_MAP.size() ? COINS_FOR_BOMB_MAP[index] : 0;
}
int Constants::GetCoinsByChip(const Chip& chip) {
    if (chip.powerup == Chip::PowerupType::Bomb) return GetCoinsByBomb(chip.id - Bomb_R0);
    return chip.powerup == Chip::PowerupType::Rainbow ? RAINBOW_TO_COIN_REWARD : 0;
}

std::string Constants::GetLocalizationString(int id) {
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    const TaskDataBase* tasks = bundles ? bundles->GetTaskSettings() : nullptr;
    return tasks ? tasks->GetLocalizationKeyByID(id).value_or("") : "";
}

}   // namespace Match3Engine
