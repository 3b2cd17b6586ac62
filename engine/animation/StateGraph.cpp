/*
 * Reads a graph of states and makes it ready for machines to run. Conditions are turned from text
 * into parameter, comparison and number by the codec. After reading, WhenRead lays the nested
 * states out in one list of nodes, then resolves the names in transitions to indices and hashes. A
 * name that leads nowhere throws.
 */
#include "engine/animation/StateGraph.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/Describe.h"

DESCRIBE(ParameterKind) {
    type.Value("Float", ParameterKind::Float);
    type.Value("Int", ParameterKind::Int);
    type.Value("Bool", ParameterKind::Bool);
    type.Value("Trigger", ParameterKind::Trigger);
}
DESCRIBE(MachineParameter) {
    type.Fields<&MachineParameter::name, &MachineParameter::kind, &MachineParameter::value>();
}
DESCRIBE(MachineTransition) {
    type.Fields<&MachineTransition::to, &MachineTransition::when, &MachineTransition::after,
                &MachineTransition::blend>();
}
DESCRIBE(StateBehaviour) {}
DESCRIBE(MachineState) {
    type.Fields<&MachineState::name, &MachineState::clip, &MachineState::speed, &MachineState::speedParameter,
                &MachineState::tags, &MachineState::transitions, &MachineState::behaviours, &MachineState::states,
                &MachineState::start>();
}
DESCRIBE(StateGraph) {
    type.Base<Asset>();
    type.Fields<&StateGraph::parameters, &StateGraph::states, &StateGraph::start, &StateGraph::fromAny>();
    // Nodes, targets and hashes are no described fields; they are worked out from those that are.
    type.AfterReading(&StateGraph::WhenRead);
}

// --- conditions

static constexpr struct {
    std::string_view sign;
    MachineCondition::Is is;
} comparisons[] = {
    {" > ", MachineCondition::Is::Greater},
    {" < ", MachineCondition::Is::Less},
    {" == ", MachineCondition::Is::Equal},
    {" != ", MachineCondition::Is::Different},
};

Codec ValueCodec<MachineCondition>::Make() {
    Codec codec;
    codec.read = [](const Json& json, void* value, Reading& reading) {
        auto& condition = *static_cast<MachineCondition*>(value);
        condition = {};
        std::string text = json.AsText();
        // The spaces belong to the sign: "forward > 0.1" is cut at 7 into "forward" and "0.1",
        // while "forward>0.1" matches none and is reported further down.
        for (auto& [sign, is] : comparisons) {
            size_t at = text.find(sign);
            if (at == std::string::npos) continue;
            condition.is = is;
            condition.parameter = text.substr(0, at);
            Json number(text.substr(at + sign.size()));
            condition.value = number.AsFloat();
            // Asked with two different fallbacks, text that is no number gives two different
            // answers.
            if (number.AsFloat(1) != condition.value) reading.Report(json.line, "'" + text + "' compares with something that is no number");
            return;
        }
        if (text.starts_with('!')) condition.is = MachineCondition::Is::Off, text.erase(0, 1);
        if (text.empty() || text.find_first_of(" <>=!") != std::string::npos)
            reading.Report(json.line, "'" + json.AsText() + "' is no condition such as \"wave\", \"!sleeping\" or \"forward > 0.1\"");
        condition.parameter = text;
    };
    codec.write = [](const void* value, std::string& out, Writing&) {
        auto& condition = *static_cast<const MachineCondition*>(value);
        std::string text = (condition.is == MachineCondition::Is::Off ? "!" : "") + condition.parameter;
        // On and Off are not in the table, so they add nothing here.
        for (auto& [sign, is] : comparisons)
            if (is == condition.is) text += fmt::format("{}{}", sign, condition.value);
        AppendJsonText(out, text);
    };
    return codec;
}

// --- the graph

void StateGraph::WhenRead() {
    // Nodes point into `states`, so that list must not change afterwards without running this
    // again. They must be complete before the ways are connected, as Find searches them.
    nodes.clear();
    first = AddNodes(states, start, -1);
    ConnectAll(states);
    Connect(fromAny);
}

// Returns the node in which the list starts, down to a state that is no group; -1 for an empty
// list. With Idle (0) and a group Move (1) of Walk (2) and Run (3) that starts with "Run", Move's
// start is 3, and a graph that starts with "Move" gets 3 as well.
int StateGraph::AddNodes(const std::vector<MachineState>& list, const std::string& startName, int group) {
    int begin = -1;
    for (const MachineState& state : list) {
        int index = static_cast<int>(nodes.size());
        nodes.push_back({&state, group, index});
        // The call is evaluated before the element is looked up. A reference taken earlier would
        // dangle once the recursion has made `nodes` grow.
        if (!state.states.empty()) nodes[static_cast<size_t>(index)].start = AddNodes(state.states, state.start, index);
        // The first state stands in until the named one is met, and remains when none has that
        // name.
        if (begin < 0 || state.name == startName) begin = nodes[static_cast<size_t>(index)].start;
    }
    return begin;
}

// Of equal names the first node wins, a group coming before its states.
int StateGraph::Find(std::string_view name) const {
    for (size_t i = 0; i < nodes.size(); ++i)
        if (nodes[i].state->name == name) return static_cast<int>(i);
    return -1;
}

void StateGraph::ConnectAll(std::vector<MachineState>& list) {
    for (MachineState& state : list) {
        Connect(state.transitions);
        ConnectAll(state.states);
    }
}

void StateGraph::Connect(std::vector<MachineTransition>& transitions) {
    for (MachineTransition& transition : transitions) {
        // This may be a group; the machine goes on to its start when it enters.
        transition.target = Find(transition.to);
        if (transition.target < 0) throw std::runtime_error(fmt::format("a transition leads to '{}', which is no state", transition.to));
        for (MachineCondition& condition : transition.when) {
            condition.hash = condition.parameter;
            bool known = condition.parameter.empty();   // that mistake has been told
            for (const MachineParameter& parameter : parameters) known |= parameter.name == condition.parameter;
            if (!known) throw std::runtime_error(fmt::format("a transition to '{}' asks for '{}', which is no parameter", transition.to, condition.parameter));
        }
    }
}
