#pragma once

#include <string>
#include <vector>

#include "engine/animation/StateMachine.h"
#include "engine/physics/Collider.h"

// Notices who comes by its place in the park, and who leaves it: everybody that a finger could touch there.
class TriggeredObject : public Component {
 public:
    virtual void OnTriggerEnter(const SceneObject& /*body*/) {}
    virtual void OnTriggerExit(const SceneObject& /*body*/) {}

    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    Routine Watch();
    void LookAround();

    std::vector<Ref<Collider>> here;
    RoutineHandle watching;
};

// Flowers rustle when somebody passes. What the machines do then, and when they are ready for the next one, their graph says.
class AnimatedTriggeredObject : public TriggeredObject {
 public:
    std::vector<Ref<StateMachine>> animators;
    std::string boolValue;   // their parameter
    int mask = 1;            // a bit for each layer of those who count

    void OnTriggerEnter(const SceneObject& body) override;
};
