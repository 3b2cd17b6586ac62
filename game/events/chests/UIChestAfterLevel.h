#pragma once

#include "engine/ui/UIText.h"
#include "game/events/windows/UIEventWindow.h"
#include "game/ui/bars/UIProgressBar.h"

namespace Chests {

// After a won level: how full its chest is now.
class UIChestAfterLevel : public UIEventWindow {
 public:
    Ref<UIProgressBar> bar;
    Ref<UIText> steps;

    void OpenWindow() override;
};

}   // namespace Chests
