#include "game/ui/parts/UISubObject.h"

#include "engine/base/Describe.h"

DESCRIBE(UISubObject) {
    type.Base<Component>();
    type.Field<&UISubObject::objects>();
    type.Operation("ForceUpdate", &UISubObject::ForceUpdate);
    type.Operation("Activate", &UISubObject::Activate);
}

void UISubObject::Activate(bool value) {
    for (auto& each : std::vector(objects))
        if (each) each->SetActive(value);
}
