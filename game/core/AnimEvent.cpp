#include "game/core/AnimEvent.h"

#include "engine/base/Describe.h"

DESCRIBE(AnimEvent) {
    type.Base<Component>();
    type.Fields<&AnimEvent::ps, &AnimEvent::psLoop>();
    type.Operation("SetOn", &AnimEvent::SetOn);
    type.Operation("SetOnLoop", &AnimEvent::SetOnLoop);
    type.Operation("SetOffLoop", &AnimEvent::SetOffLoop);
}
