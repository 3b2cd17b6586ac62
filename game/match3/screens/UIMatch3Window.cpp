/*
 * Decides what the escape button does during a level. Before the first move the level is quit
 * directly through GameController; after it every listening task logic gets QuitLevel instead.
 */
#include "game/match3/screens/UIMatch3Window.h"

#include "engine/base/Describe.h"
#include "game/core/GameController.h"
#include "game/match3/engine/Handlers.h"
#include "game/match3/engine/SessionAssistant.h"
#include "game/match3/rules/LevelLogic.h"

DESCRIBE(UIMatch3Window) { type.Base<UIBaseWindow>(); }

void UIMatch3Window::TryCloseWindowByEscapeButton() {
    const LevelLogic* logic = SessionAssistant::logic.Get();
    // Escape is ignored unless a level is being played, hints are on and its logic is not
    // finished. The null test of logic must come before the calls on it.
    if (!SessionAssistant::IsPlaying() || !SessionAssistant::main->showHint || !logic || logic->IsFinished()) return;
    if (!logic->IsFirstMoveMaked) return GameController::Instance()->QuitMatch3Level();
    Match3Engine::Core::EventSystem::EventManager::Notify<IMatch3TaskLogic>([](auto& each) { each.QuitLevel(); });
}
