#include "game/ui/UIMainController.h"

#include "engine/base/Describe.h"

DESCRIBE(UIMainController) { type.Base<Component>(); }
