#include "game/ui/UIBaseWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UIBaseWindow) {
    type.Base<Component>();
    type.Field("nameId", &UIBaseWindow::nameId);
}
