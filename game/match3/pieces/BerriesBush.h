#pragma once

#include <vector>

#include "game/match3/pieces/Block.h"

// Gives a berry for every hit, and makes room after the last one.
class BerriesBush : public Block {
 public:
    std::vector<Ref<SceneObject>> berries;   // as many are seen as it has left

    void Initialize() override;
    void TryCrush() override;
    bool OnPointerClick(IHandlerVisitor& visitor) override;
    void OnPointerSwap(IHandlerVisitor& visitor, Side swapSide) override;

 private:
    void ShowBerries();
};
