#pragma once

#include <vector>

#include "engine/ui/UIText.h"
#include "game/events/windows/UIEventWindow.h"

namespace Treasures {

// Beside a level: how many wins in a row there are, and what they put on the next board.
class UITreasuresPanel : public UIEventWindow {
 public:
    Ref<UIText> winsText;
    std::vector<Ref<SceneObject>> treasures;   // in the order of their wins

    void OpenWindow() override;
};

}   // namespace Treasures
