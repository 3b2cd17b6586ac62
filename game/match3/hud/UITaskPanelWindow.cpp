#include "game/match3/hud/UITaskPanelWindow.h"

#include "engine/base/Describe.h"
#include "game/match3/hud/GoalSlots.h"
#include "game/match3/hud/HUDController.h"

DESCRIBE(UITaskPanelWindow) {
    type.Base<UIBaseWindow>();
    type.Fields<&UITaskPanelWindow::LevelTasks, &UITaskPanelWindow::TaskInfoTemplate,
                &UITaskPanelWindow::autoHideDelay>();
    type.Operation("OnTapAction", &UITaskPanelWindow::OnTapAction);
}

void UITaskPanelWindow::SetData(const LevelLoadController::LevelTasks& tasks) {
    isTapped = false;
    GoalSlots::Fill(LevelTasks, TaskInfoTemplate, tasks);
}
void UITaskPanelWindow::Clear() { GoalSlots::Clear(LevelTasks); }

void UITaskPanelWindow::OnTapAction() {
    if (!std::exchange(isTapped, true)) HUDController::HideTaskPanel();
}
