#include "game/core/DisableComponent.h"

#include "engine/base/Describe.h"

DESCRIBE(DisableComponent) { type.Base<Component>(); }
