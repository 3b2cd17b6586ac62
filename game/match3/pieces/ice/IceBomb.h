#pragma once

#include <vector>

#include "engine/graphics/Sprite.h"
#include "game/match3/pieces/GoalChip.h"

class SpriteRenderer;

// Counts the player's moves down and then freezes its cell and those around it, unless it is broken before.
class IceBomb : public GoalChip {
 public:
    Ref<SpriteRenderer> bodyRenderer, figureRenderer;
    std::vector<Ref<Sprite>> bodies, figures;   // by the hits that it takes, and by the moves that are left; from 1 on

    void Attack(int attackPoint);
    void OnMoveHandler(int prevMoves, int newMoves);

    void ReadCell(const CellData& cell) override;
    bool DoExplode(Interact::Explosion) override { return Attack(1), true; }
    bool DoMatchNear(int) override { return Attack(1), true; }
    void WhenCreated() override;
    void WhenDestroyed() override;

 private:
    void ShowState();
    Routine AttackRoutine();
    Routine DestroyRoutine();
    Routine FreezeDestroyRoutine();

    int _healthPoint = 1, _freezeMoveDelay = 1;
    bool _attackCooldown = false;
    bool _isBursting = false;   // nothing stops it any more
};
