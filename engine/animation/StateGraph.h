#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/animation/Clip.h"
#include "engine/animation/NameHash.h"

class StateMachine;

enum class ParameterKind { Float, Int, Bool, Trigger };   // a trigger is off again once a way has been taken because of it

struct MachineParameter {
    std::string name;
    ParameterKind kind = ParameterKind::Float;
    float value = 0;                          // at first
};

// Content writes them as people say them: "wave", "!sleeping", "forward > 0.1", "age == 3".
struct MachineCondition {
    enum class Is { On, Off, Greater, Less, Equal, Different };
    std::string parameter;
    NameHash hash;                            // of the parameter
    Is is = Is::On;
    float value = 0;
};

// A way to another state. With no condition and no time it is taken when the clip has played once.
struct MachineTransition {
    std::string to;                           // a state, or a group: where that one starts
    std::vector<MachineCondition> when;       // all of them
    std::optional<float> after;               // rounds of the clip; of a loop any round may end so
    float blend = 0;                          // seconds in which the pose flows over; the new state counts at once

    int target = -1;                          // among the graph's nodes; -1: there is no such state
};

// What a state does besides its clip. Each machine has copies of its own, so they may remember things. One that belongs
// to a group of states hears when the group is entered and left.
class StateBehaviour {
 public:
    virtual ~StateBehaviour() = default;
    virtual void WhenMade(StateMachine& machine) {}
    virtual void WhenEntered(StateMachine& machine) {}
    virtual void EachUpdate(StateMachine& machine, float seconds) {}   // by so much of the machine's own time
    virtual void WhenLeft(StateMachine& machine) {}
};

struct MachineState {
    std::string name;
    Ref<Clip> clip;
    float speed = 1;
    std::string speedParameter;               // times this one, when given
    std::vector<std::string> tags;
    std::vector<MachineTransition> transitions;   // the first that fits; those of a group count in all its states
    std::vector<std::shared_ptr<StateBehaviour>> behaviours;
    std::vector<MachineState> states;         // makes it a group
    std::string start;                        // of a group; the first one when it is empty
};

// How the looks of a thing follow from what it does.
//   {"type": "StateGraph",
//    "parameters": [{"name": "forward"}, {"name": "wave", "kind": "Trigger"}],
//    "states": [
//      {"name": "Idle", "clip": "keeper/idle", "transitions": [{"to": "Walk", "when": ["forward > 0.1"], "blend": 0.2}]},
//      {"name": "Walk", "clip": "keeper/walk", "transitions": [{"to": "Idle", "when": ["forward < 0.1"], "blend": 0.2}]},
//      {"name": "Wave", "clip": "keeper/wave", "tags": ["BlockMove"], "transitions": [{"to": "Idle"}]}],
//    "fromAny": [{"to": "Wave", "when": ["wave"]}]}
class StateGraph : public Asset {
 public:
    std::vector<MachineParameter> parameters;
    std::vector<MachineState> states;
    std::string start;                        // the first one when it is empty
    std::vector<MachineTransition> fromAny;   // before those of the states; into the same state only by a trigger

    // All states and groups, each group before its states.
    struct Node {
        const MachineState* state;
        int group;                            // -1: none
        int start;                            // itself, or the state in which a group starts
    };
    std::vector<Node> nodes;
    int first = -1;
    int Find(std::string_view name) const;    // -1 when there is none

 private:
    friend struct Description;
    void WhenRead();
    int AddNodes(const std::vector<MachineState>& list, const std::string& startName, int group);
    void Connect(std::vector<MachineTransition>& transitions);
    void ConnectAll(std::vector<MachineState>& list);
};

template <>
struct ValueCodec<MachineCondition, void> {
    static Codec Make();
};
