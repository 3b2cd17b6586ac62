#include "game/park/buildings/BuildingInteract.h"

#include "engine/base/Describe.h"
#include "engine/scene/BoundEventCodec.h"
#include "engine/scene/World.h"
#include "game/park/screen/ParkFocus.h"

DESCRIBE(BaseBuildingInteractModifier) { type.Base<Component>(); }
DESCRIBE(BuildingInteractEventModifier) {
    type.Base<BaseBuildingInteractModifier>();
    type.Field<&BuildingInteractEventModifier::m_event>();
}
DESCRIBE(BuildingInteract) {
    type.Base<CustomizeInteract>();
    type.Fields<&BuildingInteract::targetBuilding, &BuildingInteract::buildingAnimation, &BuildingInteract::modifier,
                &BuildingInteract::goEffect, &BuildingInteract::particlesAnchor,
                &BuildingInteract::particlesRotation>();
}
DESCRIBE(EventBuildingInteract) {
    type.Base<BuildingInteract>();
    type.Field<&EventBuildingInteract::m_event>();
}

void BuildingInteract::AnswerTap() {
    ShowEffect();
    if (buildingAnimation) buildingAnimation->AnimateClick();
}

void BuildingInteract::OnClick(PointerEvent&) {
    if (!ParkFocus::HousesAnswer()) return;
    AnswerTap();
    if (targetBuilding) targetBuilding->OnBuildingClick();
    if (modifier) modifier->StartInteract();
}

void BuildingInteract::ShowEffect() {
    if (!goEffect || GameTime() < effectEnds) return;
    ParticleSystem* effect = Clone(goEffect.Get(), object);
    effect->object->SetLocalPosition(particlesAnchor);
    effect->object->SetLocalAngles(particlesRotation);
    effectEnds = GameTime() + effect->duration;
    Destroy(effect->object, 2 * effect->duration);
}

void BuildingInteract::OnPress(PointerEvent& pointer, float pressDuration) {
    if (targetBuilding) CustomizeInteract::OnPress(pointer, pressDuration);
}

void BuildingInteract::StartCustomize() {
    if (targetBuilding) targetBuilding->OnBuildingPress();
}

void EventBuildingInteract::OnClick(PointerEvent& pointer) {
    BuildingInteract::OnClick(pointer);
    m_event();
}
