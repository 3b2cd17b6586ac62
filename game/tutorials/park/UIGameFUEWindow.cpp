#include "game/tutorials/park/UIGameFUEWindow.h"

#include "engine/base/Describe.h"

DESCRIBE(UIGameFUEWindow) { type.Base<UIBaseWindow>(); }
