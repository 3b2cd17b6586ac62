#pragma once

#include "game/park/buildings/CustomizeInteract.h"

namespace Business {

class BusinessBuilding;

// A stand under the player's finger: a long press takes it up, to be put down somewhere else.
class BusinessInteract : public CustomizeInteract {
 public:
    Ref<BusinessBuilding> business;
    std::string sound;   // of the park, when it is touched

    void OnClick(PointerEvent& pointer) override;
    void OnPress(PointerEvent& pointer, float pressDuration) override;
    void StartCustomize() override;
};

}   // namespace Business
