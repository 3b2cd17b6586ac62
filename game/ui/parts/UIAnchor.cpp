#include "game/ui/parts/UIAnchor.h"

#include "engine/base/Describe.h"
#include "game/ui/windows/UIMainController.h"

DESCRIBE(UIAnchor) {
    type.Base<Component>();
    type.Fields<&UIAnchor::m_Id, &UIAnchor::position>();
}

void UIAnchor::WhenEnabled() {
    if (UIMainController* windows = UIMainController::Instance()) windows->anchorController.AddAnchor(this);
}
void UIAnchor::WhenDisabled() {
    if (UIMainController::HasInstance()) UIMainController::Instance()->anchorController.RemoveAnchor(this);
}
