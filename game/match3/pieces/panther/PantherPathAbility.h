#pragma once

#include "game/match3/board/Ability.h"
#include "game/match3/board/Side.h"

class BorderedTile;

// Lies on the ground, below all that stands in its cell, and nothing happens to it.
class PantherGround : public Ability {
 public:
    int GetLayer() const override;   // what comes over it is drawn as in any other cell
    void SetLayer(int) override {}
};

// A cell of the panther's path: the prints of its paws lead to the next one.
class PantherPathAbility : public PantherGround {
 public:
    Ref<BorderedTile> _border;
    Ref<SceneObject> prints;

    Side Direction() const { return _direction; }   // none: it ends here
    void ReadCell(const CellData& cell) override;
    void Initialize() override { UpdateBorder(); }
    void UpdateBorder();

 private:
    Side _direction = Side::Null;
};
