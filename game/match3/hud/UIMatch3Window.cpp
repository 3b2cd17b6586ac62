#include "game/match3/hud/UIMatch3Window.h"

#include "engine/base/Describe.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/rules/LevelLogic.h"

DESCRIBE(UIMatch3Window) { type.Base<UIBaseWindow>(); }

void UIMatch3Window::TryCloseWindowByEscapeButton() {
    const LevelLogic* logic = SessionAssistant::logic.Get();
    if (!SessionAssistant::IsPlaying() || !SessionAssistant::main->showHint || !logic || logic->IsFinished()) return;
    HUDController::LeaveLevel();
}
