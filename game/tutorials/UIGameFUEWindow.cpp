#include "game/tutorials/UIGameFUEWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UIGameFUEWindow) { type.Base<UIBaseWindow>(); }
