#pragma once

#include <string>

#include "engine/scene/World.h"

class FUEMechanic;

namespace Match3Engine {

// Gives the lesson of a level, step by step.
class FUEController : public Component {
 public:
    static inline WorldValue<Ref<FUEController>> fueInProgress;
    virtual void StartTutor(const std::string& /*currentFUE*/, FUEMechanic& /*mechanic*/, bool /*shouldRepeat*/) {}
};

}   // namespace Match3Engine
