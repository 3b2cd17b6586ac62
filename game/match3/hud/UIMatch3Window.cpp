#include "game/match3/hud/UIMatch3Window.h"

#include "engine/base/Describe.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/hud/HUDController.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/publisher/adverts/AdsController.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIMatch3Window) { type.Base<UIBaseWindow>(); }

bool UIMatch3Window::IsCovered() {
    if (AdsController::IsShowingFilm()) return true;
    const UIMainController* windows = UIMainController::Known();
    const UIBaseWindow* last = windows ? windows->GetLastWindow() : nullptr;
    return last && !dynamic_cast<const UIMatch3Window*>(last);
}

void UIMatch3Window::TryCloseWindowByEscapeButton() {
    const LevelLogic* logic = SessionAssistant::logic.Get();
    if (!SessionAssistant::main || !SessionAssistant::main->showHint || !logic || logic->IsFinished()) return;
    HUDController::LeaveLevel();
}
