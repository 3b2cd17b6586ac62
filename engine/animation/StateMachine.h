#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPose.h"
#include "engine/animation/StateGraph.h"

// Shows an object in the state that its parameters lead to. Code sets parameters, the graph decides what they mean: a
// parameter that the graph does not have is passed over, and reads as 0.
// Disabled, it moves only when code advances it. Each time its object is shown it starts anew, with its parameters kept.
class StateMachine : public Animator {
 public:
    Ref<StateGraph> graph;
    float speed = 1;

    // --- parameters, by name or by a NameHash kept for it
    const std::vector<MachineParameter>& Parameters() const;   // as the graph has them
    bool Has(NameHash parameter);
    float GetFloat(NameHash parameter);
    int GetInt(NameHash parameter) { return static_cast<int>(GetFloat(parameter)); }
    bool GetBool(NameHash parameter) { return GetFloat(parameter) != 0; }
    void SetFloat(NameHash parameter, float value);
    void SetFloat(NameHash parameter, float value, float dampSeconds, float frameSeconds);   // draws near it, softly
    void SetInt(NameHash parameter, int value) { SetFloat(parameter, static_cast<float>(value)); }
    void SetBool(NameHash parameter, bool value) { SetFloat(parameter, value); }
    void SetTrigger(NameHash parameter) { SetFloat(parameter, 1); }
    void ResetTrigger(NameHash parameter) { SetFloat(parameter, 0); }

    // --- states
    bool Play(std::string_view state, float blendSeconds = 0);   // at once: the questions below mean the new state
    const MachineState* State() const;           // none before the first
    std::string_view StateName() const;
    bool HasTag(std::string_view tag) const;     // of the state or of a group that it is in
    float StateLength() const;                   // seconds of its clip at speed 1
    float StateSpeed();                          // with its parameter, without the machine's own speed
    float StateProgress() const;                 // rounds of its clip that have been played

    bool IsInitialized() const { return graph && WasCreated(); }
    void Advance(float seconds) override;        // also with 0, to show the pose of a new state

    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;

 private:
    friend struct Description;
    void PlayNamed(const std::string& state) { Play(state); }
    void SetTriggerNamed(const std::string& parameter) { SetTrigger(parameter); }
    void ResetTriggerNamed(const std::string& parameter) { ResetTrigger(parameter); }

    struct Value {
        NameHash name;
        ParameterKind kind;
        float value;
    };
    void Prepare();                              // its own copies of what the graph has
    Value* Find(NameHash parameter);
    bool IsMet(const MachineCondition& condition);
    void Enter(int node, float blendSeconds);
    const MachineTransition* NextWay(double before, double after, double& due);
    const MachineTransition* NextWay(const std::vector<MachineTransition>& ways, bool fromAny, double before, double after, double& due);
    void Take(const MachineTransition& way);
    void CallEvents(double before, double after);
    bool Contains(int group, int node) const;
    template <class Call>
    bool TellBehaviours(int node, Call&& call);

    Ref<StateGraph> prepared;
    std::vector<Value> values;
    std::vector<std::vector<std::shared_ptr<StateBehaviour>>> behaviours;   // of each node
    int current = -1;
    int entries = 0;
    double time = 0;                             // of the state's clip; a loop goes on counting
    ClipPose pose;
};
