#pragma once

#include "game/match3/levels/LevelLoadController.h"
#include "game/ui/windows/UIBaseWindow.h"
#include "game/ui/windows/UIConstants.h"

// What the level wants, over the board as it begins. It goes by itself, or at the first touch.
class UITaskPanelWindow : public UIBaseWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_TASK_PANEL;

    Ref<SceneObject> LevelTasks, TaskInfoTemplate;
    float autoHideDelay = 4;   // seconds
    bool isTapped = false;

    void SetData(const LevelLoadController::LevelTasks& tasks);
    void Clear();
    void OnTapAction();
    void TryCloseWindowByEscapeButton() override { OnTapAction(); }
};
