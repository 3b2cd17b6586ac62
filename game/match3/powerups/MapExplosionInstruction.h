#pragma once

#include <vector>

#include "game/match3/board/Interact.h"
#include "game/match3/board/Utils.h"
#include "game/match3/powerups/IExplosion.h"

// The blast of a bomb without a bomb: rockets and machines end with it. Its middle is destroyed, too.
class MapExplosionInstruction : public IExplosionInstruction {
 public:
    using Map = std::vector<CellOffset>;
    MapExplosionInstruction(const Map& explosionMap, const Map* impulseMap, int force, Interact::Explosion type)
        : _explosionMap(explosionMap), _impulseMap(impulseMap), _force(force), _explosionType(type) {}
    // As strong as a bomb of that radius, 0 to 3.
    static std::shared_ptr<IExplosionInstruction> OfRadius(int radius);

    Routine Do(Slot* center) override;
    float KillProcess(Slot& center);   // returns the seconds of the longest push
    void ImpulseProcess(Slot& center);

 private:
    const Map& _explosionMap;
    const Map* _impulseMap;   // none: no ring
    int _force;              // the radius
    Interact::Explosion _explosionType;
};
