#include "engine/ui/UIButton.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"

DESCRIBE(UIButton) {
    type.Base<UIControl>();
    type.Field<&UIButton::onClick>();
    type.Operation("Click", &UIButton::Click);
}

void UIButton::Click() {
    if (!CanBeUsed()) return;
    BoundEvent<> now = onClick;   // whoever is called may exchange it
    now.Raise();
}
