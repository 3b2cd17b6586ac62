#pragma once

#include <vector>

#include "game/events/windows/UISpecialEventPopup.h"

namespace Treasures {

// How many wins in a row there are, and which treasure the next level begins with.
class UITreasuresPopup : public UISpecialEventPopup {
 public:
    Ref<UIText> winsText;
    std::vector<Ref<SceneObject>> reached;   // a tick on each treasure, in their order

    void UpdateElements() override;
    void OnStartLevel() override { PlayOn(); }
};

}   // namespace Treasures
