#include "game/park/UIGameWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UIGameWindow) { type.Base<UIBaseWindow>(); }
