#include "game/ui/UIMainController.h"

#include "engine/base/Describe.h"

DESCRIBE(UIMainController) { type.Base<Component>(); }

void UIMainController::AutoCloseAllWindow() {
    for (auto& [name, window] : _dict)
        if (window && window->object->IsActive()) window->CloseWindow();
}
