#pragma once

#include <string>
#include <vector>

#include "engine/animation/StateMachine.h"
#include "engine/base/Curve.h"

class AnimationObjectsActivator;
class CharacterAnimatorController;

// What the states of characters do besides their clips. Names are those of the machine's parameters.

// --- parameters that a state sets

struct SetBoolOnEnter : StateBehaviour {
    std::string variableName;
    bool variableValue = false;
    void WhenEntered(StateMachine& machine) override { machine.SetBool(variableName, variableValue); }
};
struct SetBoolOnExit : StateBehaviour {
    std::string variableName;
    bool variableValue = false;
    void WhenLeft(StateMachine& machine) override { machine.SetBool(variableName, variableValue); }
};
struct SetStateMachineBool : StateBehaviour {   // of a group: on while the machine is in it
    std::string variableName;
    void WhenEntered(StateMachine& machine) override { machine.SetBool(variableName, true); }
    void WhenLeft(StateMachine& machine) override { machine.SetBool(variableName, false); }
};
struct SetStateMachineBoolOnExit : SetBoolOnExit {};
struct SetRandomInt : StateBehaviour {
    std::string intParameterName;
    int numberOfStates = 1;
    void WhenEntered(StateMachine& machine) override;
};
struct SetNextInt : StateBehaviour {            // they take turns, also when the game was closed in between
    std::string intParameterName;
    int numberOfStates = 1;
    std::string preference;                     // remembers whose turn is next
    void WhenEntered(StateMachine& machine) override;
};
struct SetRandomFloat : StateBehaviour {        // 0 to 1, in so many steps
    std::string floatParameterName;
    int numberOfStates = 2;
    void WhenEntered(StateMachine& machine) override;
};
struct MovingState : StateBehaviour {           // along a curve, over the time of the clip
    std::string _parameter;
    Curve _curve;
    void EachUpdate(StateMachine& machine, float seconds) override;
};
struct SpeedUpBehaviour : StateBehaviour {      // whoever walks faster than this takes faster steps
    float baseSpeed = 3;
    void EachUpdate(StateMachine& machine, float seconds) override;
    void WhenLeft(StateMachine& machine) override { machine.speed = 1; }
};

namespace CharacterSystem::MecanimStateMachine {
struct SetBool : StateBehaviour {
    std::string name;
    bool value = false;
    void WhenEntered(StateMachine& machine) override { machine.SetBool(name, value); }
};
struct ResetTrigger : StateBehaviour {
    std::vector<std::string> resetTriggers;
    bool onEnter = true;                        // else when the state is left
    void WhenEntered(StateMachine& machine) override { Reset(machine, true); }
    void WhenLeft(StateMachine& machine) override { Reset(machine, false); }

 private:
    void Reset(StateMachine& machine, bool entering) const;
};
}   // namespace CharacterSystem::MecanimStateMachine

// One character's animation is the cue for another's.
struct SetTargetTriggerOnExit : StateBehaviour {
    std::string targetName, variableName;
    void WhenLeft(StateMachine& machine) override;
};

// --- waiting

struct BaseWaitingBehaviour : StateBehaviour {
    bool loop = false;
    float waitingTime = 10;
    void WhenEntered(StateMachine& machine) override;
    void EachUpdate(StateMachine& machine, float seconds) override;

 protected:
    virtual void Action(StateMachine& /*machine*/) {}

 private:
    float m_Time = 0;
    bool m_Finished = false;
};
struct WaitAndSetTrigger : BaseWaitingBehaviour {
    std::string trigger;

 protected:
    void Action(StateMachine& machine) override { machine.SetTrigger(trigger); }
};
struct WaitAndSetRandomInt : WaitAndSetTrigger {
    std::string intParameterName;
    int numberOfStates = 1;

 protected:
    void Action(StateMachine& machine) override;
};

// --- the end of an animation. Every one that the story plays has one of these, or the story would wait for ever.

// Shows what belongs to the animation, and reports its end when the state, or the group of states, is left.
struct CallEvent : StateBehaviour {
    std::string AnimationName;
    bool onlyActivate = false;
    void WhenEntered(StateMachine& machine) override;
    void WhenLeft(StateMachine& machine) override;
};
struct CallEventStateMachine : CallEvent {};
struct CallEventOnEnter : StateBehaviour {
    std::string AnimationName;
    void WhenEntered(StateMachine& machine) override;
};
struct CallEventOnUpdate : StateBehaviour {
    std::string AnimationName;
    void EachUpdate(StateMachine& machine, float seconds) override;
};

// Lets windows and clips call an animation.
class AnimatorTrigger : public Component {
 public:
    Ref<StateMachine> animator;
    void SetTrigger(const std::string& name);
};
