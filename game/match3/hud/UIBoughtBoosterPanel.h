#pragma once

#include <vector>

#include "game/match3/hud/UIBonusBomb.h"

// The boosters that were chosen before the level, until they are on the board.
class UIBoughtBoosterPanel : public Component {
 public:
    std::vector<Ref<UIBonusBomb>> boosters;
    Ref<UIBonusBomb> templateBonusBomb;
    Ref<SceneObject> layout;

    bool IsReady() const;   // there is something to wait for
    void Add(BoosterType type);
    void Remove(BoosterType type);
};
