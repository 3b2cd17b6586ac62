#pragma once

#include "engine/base/Routine.h"
#include "game/ui/windows/UIBaseWindow.h"

// A button for every level, which leads straight into it.
class UISelectLevelWindow : public UIBaseWindow {
 public:
    int LevelsCount = 0;
    Ref<SceneObject> LevelButtonTemplate, ChildsContainer;

    void OpenWindow() override;
    void CloseWindow() override { UIBaseWindow::CloseWindow(); }
    void StartLevel(int level);

 private:
    Routine MakeButtons();
};
