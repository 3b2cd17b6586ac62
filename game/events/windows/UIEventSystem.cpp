#include "game/events/windows/UIEventSystem.h"

#include "engine/base/Describe.h"

DESCRIBE(UIEventHandler) { type.Base<Component>(); }
DESCRIBE(UIEventSystem) {
    type.Base<Component>();
    type.Field<&UIEventSystem::handlers>();
}
