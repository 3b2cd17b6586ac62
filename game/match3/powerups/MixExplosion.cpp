/*
 * Gives two merged bombs their joint blast. GetBombExplosion looks up the pair of radii and the
 * direction of the swap in a fixed table, and the explosion it returns keeps a reference to that
 * table entry. Do shows the ray effect, waits for the delay, hits the cells of the entry's map in
 * one go, and collects the bomb.
 */
#include "game/match3/powerups/MixExplosion.h"

#include <algorithm>
#include <array>
#include <cstdlib>

#include "engine/scene/SceneObject.h"
#include "game/match3/board/Constants.h"
#include "game/match3/board/FieldAssistant.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/board/Slot.h"
#include "game/match3/board/SlotForChip.h"
#include "game/match3/powerups/Blast.h"
#include "game/match3/powerups/Bomb.h"
#include "game/match3/view/PoolManager.h"

using Match3Engine::Constants;

// The larger radius comes first in each pair. A pair has either one cross or both a horizontal and
// a vertical entry; the lookup relies on this to find a match for radii from 0 to 3.
static constexpr MixExplosion::Kind kKinds[] = {
    {"MixExplosion_0_0_Hor", {0, 0}, 1, 0, Constants::BOMB_MIX_LINE_ONCE_HORIZONTAL},
    {"MixExplosion_0_0_Ver", {0, 0}, 0, 1, Constants::BOMB_MIX_LINE_ONCE_VERTICAL},
    {"MixExplosion_1_0_Hor", {1, 0}, 1, 0, Constants::BOMB_MIX_LINE_ONCE_HORIZONTAL},
    {"MixExplosion_1_0_Ver", {1, 0}, 0, 1, Constants::BOMB_MIX_LINE_ONCE_VERTICAL},
    {"MixExplosion_1_1_Cross", {1, 1}, 1, 1, Constants::BOMB_MIX_CROSS_ONCE},
    {"MixExplosion_2_0_Hor", {2, 0}, 1, 0, Constants::BOMB_MIX_LINE_ONCE_HORIZONTAL},
    {"MixExplosion_2_0_Ver", {2, 0}, 0, 1, Constants::BOMB_MIX_LINE_ONCE_VERTICAL},
    {"MixExplosion_2_1_Cross", {2, 1}, 1, 1, Constants::BOMB_MIX_CROSS_ONCE},
    {"MixExplosion_2_2_Hor", {2, 2}, 3, 0, Constants::BOMB_MIX_LINE_TRIPLE_HORIZONTAL},
    {"MixExplosion_2_2_Ver", {2, 2}, 0, 3, Constants::BOMB_MIX_LINE_TRIPLE_VERTICAL},
    {"MixExplosion_3_0_Hor", {3, 0}, 1, 0, Constants::BOMB_MIX_LINE_ONCE_HORIZONTAL},
    {"MixExplosion_3_0_Ver", {3, 0}, 0, 1, Constants::BOMB_MIX_LINE_ONCE_VERTICAL},
    {"MixExplosion_3_1_Cross", {3, 1}, 1, 1, Constants::BOMB_MIX_CROSS_ONCE},
    {"MixExplosion_3_2_Hor", {3, 2}, 3, 0, Constants::BOMB_MIX_LINE_TRIPLE_HORIZONTAL},
    {"MixExplosion_3_2_Ver", {3, 2}, 0, 3, Constants::BOMB_MIX_LINE_TRIPLE_VERTICAL},
    {"MixExplosion_3_3_Cross", {3, 3}, 3, 3, Constants::BOMB_MIX_CROSS_TRIPLE},
};

std::shared_ptr<MixExplosion> MixExplosion::GetBombExplosion(int radiusA, int radiusB, int columns) {
    // Sorting makes the order of the bombs irrelevant: 1 and 3 are looked up as {3, 1}, just like
    // 3 and 1. Radii above the maximum are capped. The braces make minmax return copies, so
    // nothing here refers to a temporary.
    auto [less, more] =
        std::minmax({std::min(radiusA, Constants::BOMB_MAX_RADIUS), std::min(radiusB, Constants::BOMB_MAX_RADIUS)});
    for (const Kind& kind : kKinds) {
        // A cross fits both ways of swapping. Otherwise columns of 1 choose the entry with rows,
        // and 0 the one with columns.
        bool isCross = kind.rows && kind.columns;
        if (kind.radius == ExplosionRadius{more, less} && (isCross || (kind.rows > 0) == (columns > 0)))
            return std::shared_ptr<MixExplosion>(new MixExplosion(kind, Interact::Explosion::Fire));
    }
    return nullptr;
}

// From the lowest row up, each from left to right.
static std::vector<CellOffset> MakeMap(const MixExplosion::Kind& kind) {
    // Rays reach ten cells to each side of the centre. Offsets that fall off the board stay in the
    // map and are skipped when the blast runs.
    constexpr int kRay = 10;
    const auto& area = Constants::GetExplosionMap(kind.radius.radiusA);
    std::vector<CellOffset> map;
    for (int y = -kRay; y <= kRay; ++y)
        for (int x = -kRay; x <= kRay; ++x) {
            // With rows at 3, y from -1 to 1 passes, since 2 < 3; with 1 only y = 0 does; with 0
            // none, since 0 < 0 fails. Columns work the same way on x.
            bool inRay = std::abs(y) * 2 < kind.rows || std::abs(x) * 2 < kind.columns;
            if (inRay || (!x && !y) || std::find(area.begin(), area.end(), CellOffset{x, y}) != area.end())
                map.push_back({x, y});
        }
    return map;
}

const std::vector<CellOffset>& MixExplosion::Map() const {
    // Built on the first call for all kinds, in the order of kKinds, and shared from then on.
    static const auto _explosionMaps = [] {
        std::array<std::vector<CellOffset>, std::size(kKinds)> maps;
        std::transform(std::begin(kKinds), std::end(kKinds), maps.begin(), MakeMap);
        return maps;
    }();
    // The position in the table is the index of the map. This holds only because kind refers to an
    // element of kKinds; a copy would break it.
    return _explosionMaps[static_cast<size_t>(&kind - kKinds)];
}

Routine MixExplosion::Do(Bomb* context) {
    Ref<Slot> center = context->parentSlot->slot;
    if (PoolManager* pool = SessionAssistant::main->Pool())
        pool->Pop(kind.rayEffect, PoolManager::Memento{context->object->Position()});
    co_await Seconds(Constants::BOMB_MIX_RAY_DELAY);
    DoExplosionStress(*center);
    context->CollectSelf();
    co_await NextFrame{};
}

void MixExplosion::DoExplosionStress(const Slot& center) {
    for (auto [dx, dy] : Map()) {
        Slot* slot = FieldAssistant::main->GetSlot(center.x + dx, center.y + dy);
        if (!slot) continue;
        Blast::Flash(*slot);
        slot->ProcessExplode(_explosionType);
    }
}
