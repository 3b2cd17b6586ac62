#pragma once

#include <vector>

#include "engine/graphics/Sprite.h"
#include "game/core/WeightedRandom.h"
#include "game/match3/pieces/GoalChip.h"

class ParticleSystem;
class Slot;
class SpriteRenderer;

// A box that stays in its cell. Every few hits it throws new chips of one kind onto the board.
class RiddleBox : public GoalChip {
 public:
    struct ChipSetItem {
        int Chip = 0;   // a Constants::ChipType
        float Share = 0;
        float Weight() const { return Share; }
    };

    Ref<ParticleSystem> processParticles;   // it is about to throw
    Ref<SpriteRenderer> bodyRenderer;
    std::vector<Ref<Sprite>> looks;         // the first: the next hit opens it

    void SpawnItem();   // counts a hit

    void ReadCell(const CellData& cell) override;
    void WhenPlaced() override;
    bool DoMatch() override { return true; }
    bool DoExplode(Interact::Explosion) override { return SpawnItem(), true; }
    bool DoMatchNear(int) override { return SpawnItem(), true; }
    bool DoClick(IHandlerVisitor& visitor) override;

 private:
    struct Throw {
        Ref<Slot> target;
        Ref<Chip> chip;
    };
    void ShowState();
    Routine SpawnRoutine();
    std::vector<Throw> FindTargets(int kind);
    float Fly(Throw& thrown);

    int _matchSpawn = 0, _matchSpawnCounter = 0, _eventCountBorn = 0, _spawnItemCount = 0;
    WeightedCollection<ChipSetItem> _chipSet;
};
