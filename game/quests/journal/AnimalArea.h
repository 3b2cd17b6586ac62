#pragma once

#include <string>

#include "game/park/buildings/BaseInteractableGameobject.h"

// An animal's home in the park. Tapped, it shows what its guests wish for.
class AnimalArea : public InteractableObject3D {
 public:
    std::string key;   // the journal's

    void OnClick(PointerEvent& pointer) override;
};
