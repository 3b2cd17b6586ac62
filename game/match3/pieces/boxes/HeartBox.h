#pragma once

#include <vector>

#include "engine/graphics/Sprite.h"
#include "game/match3/pieces/GoalChip.h"

class SpriteRenderer;

// A heart in stone. Only blasts harm the stone; the bare heart hears of matches beside it, too.
class HeartBox : public GoalChip {
 public:
    static constexpr int MinHP = 0, MaxHP = 3, MatchNearReactThreshold = 1;

    Ref<SpriteRenderer> _bodyRenderer;
    std::vector<Ref<Sprite>> _stageList;   // by health, from 1 on

    bool StoneBlocked() const { return _healthPoint > MatchNearReactThreshold; }
    void Attack(int attackPoint);

    void ReadCell(const CellData& cell) override;
    bool DoExplode(Interact::Explosion) override { return Attack(1), true; }
    bool DoMatchNear(int nearId) override;
    bool DoClick(IHandlerVisitor& visitor) override;

 private:
    void SetStage(int stageIndex);
    Routine HitRoutine();
    Routine BreakRoutine();

    int _healthPoint = 1;
    bool _attackBlocked = false;
};
