#include "game/park/buildings/BuildingSkinGameObject.h"

#include "engine/base/Describe.h"

DESCRIBE(BuildingSkinGameObject) {
    type.Base<Component>();
    type.Fields<&BuildingSkinGameObject::goBuildingState, &BuildingSkinGameObject::goWaitingForButtonState,
                &BuildingSkinGameObject::goBuildState>();
}

void BuildingSkinGameObject::UpdateByState(Building::State state) {
    const bool isUnderWay = state == Building::State::Building, isDone = state == Building::State::WaitingForButton;
    if (goBuildingState) goBuildingState->SetActive(isUnderWay);
    if (goWaitingForButtonState) goWaitingForButtonState->SetActive(isDone);
    if (goBuildState) goBuildState->SetActive(!isUnderWay && !isDone);
}
