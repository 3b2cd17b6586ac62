#pragma once

#include <vector>

#include "game/park/buildings/BaseInteractableGameobject.h"

class ParticleSystem;
class SwayingSprite;

// All that grows and lives in a location. Now and then a plant that can be seen loses a leaf. Where no building stands a
// finger meets them: plants shake, people and animals answer in their own way.
class ParkLife : public InteractableObject3D {
 public:
    Ref<ParticleSystem> leaves;
    float shortestPause = 0.3f, longestPause = 1.5f;   // seconds between two of them

    void OnClick(PointerEvent& pointer) override;
    void WhenEnabled() override;

 private:
    Routine DropLeaves();
    void DropLeaf(const SwayingSprite& plant);
};
