#pragma once

#include "engine/ui/UIText.h"
#include "game/match3/windows/UIBoosterChoiceWindow.h"
#include "game/ui/windows/UIConstants.h"

// Stands before each level: what it wants, which boosters come along, and the button to play.
class UIMatch3TaskWindow : public UIBoosterChoiceWindow {
 public:
    static constexpr const char* NAME = UIConstants::WINDOW_TASK_FOR_LEVEL;

    Ref<UIText> LevelNum;
    Ref<SceneObject> LevelTasksContainer, LevelTaskTemplate;
    Ref<SceneObject> _freeCoinsButton;
    bool fromMatch3 = false;             // after another level, not from the park

    void OpenWindow(bool fromMatch3);
    void OpenWindow() override { OpenWindow(false); }
    void CloseWindow() override;         // without playing
    void StartLevel();
    void CheckForFUE();                  // a booster that is new gets its tutorial
    void FreeCoinsButtonAction();

 protected:
    bool SelectsWatchedBooster() const override { return true; }

 private:
    void ReportOpening();
};
