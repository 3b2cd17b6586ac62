#include "game/park/buildings/CustomizeInteract.h"

#include "engine/base/Describe.h"
#include "game/park/pinned/UIBuildingIconsContainer.h"
#include "game/park/screen/ParkFocus.h"

DESCRIBE(CustomizeInteract) {
    type.Base<InteractableObject3D>();
    type.Field<&CustomizeInteract::arrowIconAttachPoint>();
}

void CustomizeInteract::OnPress(PointerEvent& pointer, float pressDuration) {
    constexpr float kPullsThePark = 10;      // pixels in one frame
    constexpr float kArrow = 0.25f, kStart = 1.15f;
    if (dragging) return;
    if (pointer.delta.Length() > kPullsThePark || !ParkFocus::HousesAnswer()) return Settle();   // also for a window that comes meanwhile
    if (pressDuration > kStart) {
        Settle();
        return StartCustomize();
    }
    auto* icons = pressDuration > kArrow ? UIBuildingIconsContainer::OfPark() : nullptr;
    if (icons) icons->ShowPressArrow(this);
}

void CustomizeInteract::OnBreakPress(PointerEvent&) {
    Settle();
    dragging = false;
}

void CustomizeInteract::Settle() {
    dragging = true;
    if (auto* icons = UIBuildingIconsContainer::OfPark()) icons->HidePressArrow(this);
}
