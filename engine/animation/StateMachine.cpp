/*
 * Runs a StateGraph for one object. Advance splits a step wherever NextWay finds a way open, tells
 * behaviours, moves the pose, calls clip events, and goes through Take to Enter. Behaviours and
 * events may themselves call Play in the midst of this; `entries` is counted up at each entry, so
 * callers compare it and stop when the state has changed under them. Prepare has to come before
 * any use of `values` or `behaviours`, which belong to the graph in `prepared`.
 */
#include "engine/animation/StateMachine.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(StateMachine) {
    type.Base<Animator>();
    type.Fields<&StateMachine::graph, &StateMachine::speed>();
    type.Operation("Play", &StateMachine::PlayNamed);
    type.Operation("SetTrigger", &StateMachine::SetTriggerNamed);
    type.Operation("ResetTrigger", &StateMachine::ResetTriggerNamed);
}

void StateMachine::Prepare() {
    // Cheap to call again; only another graph makes everything anew, and then the old state is
    // dropped without WhenLeft.
    if (prepared == graph) return;
    prepared = graph;
    values.clear();
    behaviours.clear();
    current = -1;
    if (!graph) return;
    for (const MachineParameter& parameter : graph->parameters) values.push_back({parameter.name, parameter.kind, parameter.value});
    behaviours.resize(graph->nodes.size());
    for (size_t i = 0; i < behaviours.size(); ++i) {
        auto& originals = graph->nodes[i].state->behaviours;
        CodecOf<std::vector<std::shared_ptr<StateBehaviour>>>().copy(&originals, &behaviours[i]);
        // TellBehaviours follows the pointers without a test.
        std::erase(behaviours[i], nullptr);
    }
    // A loop of its own, so that the first WhenMade already finds the copies of all nodes in
    // place.
    for (size_t i = 0; i < behaviours.size(); ++i)
        TellBehaviours(static_cast<int>(i), [this](StateBehaviour& behaviour) { behaviour.WhenMade(*this); });
}

// --- parameters

const std::vector<MachineParameter>& StateMachine::Parameters() const {
    static const std::vector<MachineParameter> none;
    return graph ? graph->parameters : none;
}
StateMachine::Value* StateMachine::Find(NameHash parameter) {
    Prepare();
    for (Value& value : values)
        if (value.name == parameter) return &value;
    return nullptr;
}
bool StateMachine::Has(NameHash parameter) { return Find(parameter) != nullptr; }
float StateMachine::GetFloat(NameHash parameter) {
    Value* value = Find(parameter);
    return value ? value->value : 0;
}
void StateMachine::SetFloat(NameHash parameter, float newValue) {
    if (Value* value = Find(parameter)) value->value = newValue;
}
void StateMachine::SetFloat(NameHash parameter, float newValue, float dampSeconds, float frameSeconds) {
    // The same share of the gap closes in the same time at any frame rate: with dampSeconds 0.1, a
    // frame of 0.1 covers about 63 percent, and two of 0.05 come to the same. Without damping it
    // jumps.
    float part = dampSeconds > 0 ? 1 - std::exp(-frameSeconds / dampSeconds) : 1;
    if (Value* value = Find(parameter)) value->value += (newValue - value->value) * part;
}

bool StateMachine::IsMet(const MachineCondition& condition) {
    using Is = MachineCondition::Is;
    // An unknown parameter counts as 0, so "!name" is met by it.
    float value = GetFloat(condition.hash);
    switch (condition.is) {
        case Is::On: return value != 0;
        case Is::Off: return value == 0;
        case Is::Greater: return value > condition.value;
        case Is::Less: return value < condition.value;
        case Is::Equal: return value == condition.value;
        case Is::Different: return value != condition.value;
    }
    return false;
}

// --- states

const MachineState* StateMachine::State() const {
    return current >= 0 && prepared ? prepared->nodes[static_cast<size_t>(current)].state : nullptr;
}
std::string_view StateMachine::StateName() const { return State() ? std::string_view(State()->name) : std::string_view(); }
bool StateMachine::HasTag(std::string_view tag) const {
    if (!State()) return false;
    for (int node = current; node >= 0; node = prepared->nodes[static_cast<size_t>(node)].group) {
        auto& tags = prepared->nodes[static_cast<size_t>(node)].state->tags;
        if (std::find(tags.begin(), tags.end(), tag) != tags.end()) return true;
    }
    return false;
}
float StateMachine::StateLength() const { return State() && State()->clip ? State()->clip->length : 0; }
float StateMachine::StateSpeed() {
    const MachineState* state = State();
    if (!state) return 1;
    return state->speedParameter.empty() ? state->speed : state->speed * GetFloat(state->speedParameter);
}
// Goes beyond 1 as a loop repeats: time 5 in a clip of 2 seconds is 2.5. A state without a length
// counts as played.
float StateMachine::StateProgress() const { return StateLength() > 0 ? static_cast<float>(time / StateLength()) : 1; }

bool StateMachine::Play(std::string_view state, float blendSeconds) {
    Prepare();
    int node = prepared ? prepared->Find(state) : -1;
    if (node < 0) return false;
    Enter(node, blendSeconds);
    WakeUp();
    return true;
}

// Whether a node lies in a group, at any depth, or is that group.
bool StateMachine::Contains(int group, int node) const {
    while (node >= 0 && node != group) node = prepared->nodes[static_cast<size_t>(node)].group;
    return node == group;
}

// False when one of them has led the machine elsewhere.
template <class Call>
bool StateMachine::TellBehaviours(int node, Call&& call) {
    // A changed count means that a call has entered another state or hidden the object; the
    // remaining behaviours are then not told. One that throws is logged, and the next still gets
    // its turn.
    int known = entries;
    auto all = std::span(behaviours[static_cast<size_t>(node)]);
    for (auto& behaviour : all) {
        try {
            call(*behaviour);
        } catch (...) {
            LogError(std::current_exception(), object->Path() + ": a behaviour of " + prepared->nodes[static_cast<size_t>(node)].state->name);
        }
        if (entries != known) return false;
    }
    return true;
}

void StateMachine::Enter(int node, float blendSeconds) {
    auto& nodes = prepared->nodes;
    int from = current, to = nodes[static_cast<size_t>(node)].start;
    int entry = ++entries;
    auto leave = [this](StateBehaviour& behaviour) { behaviour.WhenLeft(*this); };
    auto enter = [this](StateBehaviour& behaviour) { behaviour.WhenEntered(*this); };
    // From the state outwards. Groups that also hold the new state are not left, but the state
    // itself is, even when it is entered again. `current` is still the old one here, so WhenLeft
    // sees the state that ends.
    for (int left = from; left >= 0 && entries == entry; left = nodes[static_cast<size_t>(left)].group)
        if (left == from || !Contains(left, to)) TellBehaviours(left, leave);
    // A WhenLeft has called Play: that newer entry stands, and this one is given up.
    if (entries != entry) return;

    // State, time and pose change before anyone hears of it, so WhenEntered already sees the new
    // state, and a Play from there starts from it.
    current = to;
    time = 0;
    pose.Lay(State()->clip, object, blendSeconds);
    pose.Show(0);
    // Groups hear of it from the outside in, then the state itself.
    auto enterFrom = [&](auto& self, int entered) -> bool {
        // Ends the climb at a group that the machine was in before. From Walk to Run within Move
        // only Run is told; from Idle outside it, Move and then Run.
        if (entered < 0 || (entered != to && from >= 0 && Contains(entered, from))) return true;
        return self(self, nodes[static_cast<size_t>(entered)].group) && TellBehaviours(entered, enter);
    };
    enterFrom(enterFrom, to);
}

// --- how it moves on

void StateMachine::Take(const MachineTransition& way) {
    // Only the triggers that this way asks for are used up. It happens before Enter, so a
    // behaviour that sets one again on entry is not overruled.
    for (const MachineCondition& condition : way.when)
        if (Value* value = Find(condition.hash); value && value->kind == ParameterKind::Trigger) value->value = 0;
    Enter(way.target, way.blend);
}

// Returns the first way in the list that opens within the step, even if a later one would open
// sooner. `due` is its moment in the time of the clip, and is set only when a way is returned.
const MachineTransition* StateMachine::NextWay(const std::vector<MachineTransition>& ways, bool fromAny, double before, double after, double& due) {
    auto isTrigger = [this](const MachineCondition& condition) {
        Value* value = Find(condition.hash);
        return value && value->kind == ParameterKind::Trigger;
    };
    for (const MachineTransition& way : ways) {
        if (way.target < 0 || !std::all_of(way.when.begin(), way.when.end(), [this](auto& condition) { return IsMet(condition); })) continue;
        bool isThere = prepared->nodes[static_cast<size_t>(way.target)].start == current;
        // Otherwise a lasting condition would enter the same state again and again; a trigger is
        // spent by the first time.
        if (fromAny && isThere && std::none_of(way.when.begin(), way.when.end(), isTrigger)) continue;
        if (!way.after && !way.when.empty()) return due = before, &way;
        double rounds = way.after.value_or(1), length = StateLength();
        // Without a loop the moment passes once: after 0.5 rounds of 2 seconds it is 1, and if the
        // conditions are met only at 1.4, it is 1.4.
        double moment = std::max(rounds * length, before);
        if (State()->clip && State()->clip->loop && length > 0)
            moment = (rounds + std::max(0.0, std::ceil(before / length - rounds - 1e-6))) * length;
        if (moment <= after + 1e-6) return due = moment, &way;
    }
    return nullptr;
}

// The way out of the present state, if one opens while its time goes on.
const MachineTransition* StateMachine::NextWay(double before, double after, double& due) {
    // Ways from anywhere come first, then those of the state, then of its groups from the inside
    // out.
    if (auto* way = NextWay(prepared->fromAny, true, before, after, due)) return way;
    for (int node = current; node >= 0; node = prepared->nodes[static_cast<size_t>(node)].group)
        if (auto* way = NextWay(prepared->nodes[static_cast<size_t>(node)].state->transitions, false, before, after, due)) return way;
    return nullptr;
}

void StateMachine::CallEvents(double before, double after) {
    Ref<Clip> clip = State()->clip;
    if (!clip || clip->events.empty() || before == after) return;
    if (before == 0) before = -1e-5;   // the first moment belongs to the clip, too
    double length = clip->length;
    int known = entries;
    double round = clip->loop && length > 0 ? std::max(std::floor(before / length), 0.0) : 0;
    // One call for each round touched. A loop of 2 seconds going from 1.5 to 4.5 asks for 1.5 to
    // 2, then all of the next round, then up to 0.5. It stops as soon as an event leads to another
    // state.
    while (clip && entries == known) {
        double start = round * length;
        clip->CallEvents(object, static_cast<float>(before - start), static_cast<float>(std::min(after - start, length)));
        if (!clip || !clip->loop || length <= 0 || after < start + length) return;
        // Just before the seam, so that the next round includes its events at 0.
        before = start + length - 1e-5;
        ++round;
    }
}

void StateMachine::Advance(float seconds) {
    Prepare();
    if (!prepared || prepared->first < 0) return;
    if (current < 0) Enter(prepared->first, 0);
    double left = static_cast<double>(seconds) * speed;
    // A long step may lead through several states; the bound ends a ring of ways that are all open.
    for (int changes = 0; changes < 16 && IsAlive(); ++changes) {
        int entry = entries;
        // `left` is in the machine's time, `before`, `after` and `due` in the clip's; `pace` leads
        // from one to the other.
        double pace = StateSpeed(), before = time, after = std::max(time + left * pace, 0.0), due = 0;
        const MachineTransition* way = NextWay(before, after, due);
        double reached = way ? due : after;
        // A way that is open already is taken without any time passing in the old state.
        if (!way || due > before) {
            // Only the part up to the way is used, the rest goes to the next state. At pace 2 and
            // time 1, a step of 0.5 would reach 2; a way due at 1.6 uses 0.3 and leaves 0.2. At
            // pace 0 the clip stands still, but behaviours still get their time.
            double passed = pace != 0 ? (reached - before) / pace : left;
            for (int node = current; node >= 0 && entries == entry; node = prepared->nodes[static_cast<size_t>(node)].group)
                TellBehaviours(node, [&](StateBehaviour& behaviour) { behaviour.EachUpdate(*this, static_cast<float>(passed)); });
            // The state entered by a behaviour begins at 0 and gets nothing of the remaining step.
            if (entries != entry) break;
            time = reached;
            // `passed` is negative when the machine's speed is; the pose gets the bare amount.
            pose.Advance(static_cast<float>(std::abs(passed)));
            CallEvents(before, reached);
            if (entries != entry) break;
            left -= passed;
        }
        if (!way) break;
        Take(*way);
    }
    // A behaviour or an event may have hidden the object, which leaves no state.
    if (!State() || !State()->clip) return;
    double length = StateLength();
    bool loops = State()->clip->loop && length > 0;
    // A loop's time goes on counting, so it is brought back into the clip: 4.5 of 2 seconds shows
    // 0.5. Other clips hold their last moment.
    pose.Show(static_cast<float>(loops ? std::fmod(time, length) : std::min(time, length)));
}

void StateMachine::WhenCreated() { Prepare(); }

void StateMachine::WhenEnabled() {
    Prepare();
    // A state that outlasted the pause is kept; only a machine without one begins at the start.
    if (prepared && current < 0 && prepared->first >= 0) Enter(prepared->first, 0);
    WakeUp();
}

void StateMachine::WhenDisabled() {
    Animator::WhenDisabled();
    if (object->IsActiveInScene()) return;   // from now on code advances it
    // Hidden with its object, it forgets its state, and WhenEnabled will start anew. No WhenLeft
    // is called; the higher count makes an Advance that is under way stop. Triggers are cleared so
    // that an old one does not fire at the next showing, while other parameters keep their values.
    current = -1;
    ++entries;
    for (Value& value : values)
        if (value.kind == ParameterKind::Trigger) value.value = 0;
}
