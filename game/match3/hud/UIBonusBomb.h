#pragma once

#include "engine/ui/UIRect.h"
#include "game/core/BoosterType.h"

// A booster that was chosen before the level and still waits to come to the board.
class UIBonusBomb : public Component {
 public:
    Ref<UIRect> layout;
    Ref<SceneObject> icon;

    ::BoosterType BoosterType() const { return boosterType; }
    void SetBoosterType(::BoosterType type);

 private:
    ::BoosterType boosterType = ::BoosterType::Lightning;
};
