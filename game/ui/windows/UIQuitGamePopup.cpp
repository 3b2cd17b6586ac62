#include "game/ui/windows/UIQuitGamePopup.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"

DESCRIBE(UIQuitGamePopup) {
    type.Base<UIPopupWindow>();
    type.Operation("EndGameAction", &UIQuitGamePopup::EndGameAction);
}

void UIQuitGamePopup::EndGameAction() { World::Current().Quit(); }
