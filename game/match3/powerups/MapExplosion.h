#pragma once

#include <vector>

#include "game/match3/board/Interact.h"
#include "game/match3/board/Utils.h"
#include "game/match3/powerups/IExplosion.h"

// How a single bomb goes off: it pushes the chips of its map away, destroys them a moment later, and shakes the ring
// around them.
class MapExplosion : public IExplosion {
 public:
    using Map = std::vector<CellOffset>;   // shared by all bombs of a radius
    MapExplosion(const Map& explosionMap, const Map* impulseMap, Interact::Explosion explosionType)
        : _explosionMap(explosionMap), _impulseMap(impulseMap), _explosionType(explosionType) {}

    Routine Do(Bomb* context) override;
    float DoExplosionStress(Bomb& context);   // returns the seconds of the longest push
    void DoExplosionImpulse(Bomb& context);

 private:
    const Map& _explosionMap;
    const Map* _impulseMap;   // none: no ring
    Interact::Explosion _explosionType;
};
