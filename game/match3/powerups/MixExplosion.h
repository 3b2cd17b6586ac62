#pragma once

#include <memory>
#include <vector>

#include "game/match3/board/Interact.h"
#include "game/match3/board/Utils.h"
#include "game/match3/powerups/IExplosion.h"

// The two bombs that became one, the larger first.
struct ExplosionRadius {
    int radiusA = 0, radiusB = 0;
    bool operator==(const ExplosionRadius&) const = default;
};

// How two bombs go off that were swapped into each other: the area of the larger one, and rays along rows and columns.
// All is hit at once.
class MixExplosion : public IExplosion {
 public:
    // One for each pair of radii, and for most also one for each way of swapping.
    struct Kind {
        const char* name;
        ExplosionRadius radius;
        int rows, columns;   // that its rays sweep: 0, 1 or 3
        const char* rayEffect;
    };
    // `columns` lie between the two: more than 0 when they were swapped sideways. None for a radius below 0.
    static std::shared_ptr<MixExplosion> GetBombExplosion(int radiusA, int radiusB, int columns);

    Routine Do(Bomb* context) override;
    ExplosionRadius GetExplosionRadius() const { return kind.radius; }
    const char* Name() const { return kind.name; }
    const std::vector<CellOffset>& Map() const;   // the bomb's own cell, too

 private:
    MixExplosion(const Kind& kind, Interact::Explosion type) : kind(kind), _explosionType(type) {}
    void DoExplosionStress(const Slot& center);

    const Kind& kind;
    Interact::Explosion _explosionType;
};
