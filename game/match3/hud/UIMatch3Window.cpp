#include "game/match3/hud/UIMatch3Window.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Handlers.h"
#include "game/match3/board/SessionAssistant.h"
#include "game/match3/rules/LevelLogic.h"
#include "game/player/GameController.h"

DESCRIBE(UIMatch3Window) { type.Base<UIBaseWindow>(); }

void UIMatch3Window::TryCloseWindowByEscapeButton() {
    const LevelLogic* logic = SessionAssistant::logic.Get();
    if (!SessionAssistant::IsPlaying() || !SessionAssistant::main->showHint || !logic || logic->IsFinished()) return;
    if (!logic->IsFirstMoveMaked) return GameController::Instance()->QuitMatch3Level();
    Match3Engine::Core::EventSystem::EventManager::Notify<IMatch3TaskLogic>([](auto& each) { each.QuitLevel(); });
}
