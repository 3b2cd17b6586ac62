/*
 * Handles what a component does for itself during its life: switching on and off, leaving the
 * frame's passes, running routines and answering calls by name. SetEnabled hands over to
 * SceneObject::BringToLife or to Rest, and both reach the callbacks through Hear, which logs
 * whatever they throw. Call chooses an operation by name and passes a routine that comes out of it
 * on to Run.
 */
#include "engine/scene/Component.h"

#include <algorithm>

#include "engine/base/Argument.h"
#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/scene/World.h"

DESCRIBE(Component) { type.Field<&Component::enabled>(); }

Component::~Component() = default;

bool Component::IsActiveAndEnabled() const { return enabled && object->IsActiveInScene(); }

void Component::SetEnabled(bool value) {
    if (enabled == value) return;
    enabled = value;
    // On an inactive object only the flag changes; BringToLife reads it at the next activation.
    if (!object->IsActiveInScene()) return;
    // Rest needs a live component, so one that is switched off in its own WhenCreated gets no
    // WhenDisabled.
    if (value) SceneObject::BringToLife({this});
    else if (live) Rest();
}

void Component::Hear(void (Component::*callback)(), const char* name) {
    try {
        (this->*callback)();
    } catch (...) {
        LogError(std::current_exception(), object->Path() + ": " + TypeOf(*this).name + "." + name);
    }
}

void Component::Rest() {
    // Cleared before the callback, so that deactivating the object from inside WhenDisabled does
    // not lead to a second Rest.
    live = false;
    World& world = World::Current();
    if (callbacks & CallsFrame) world.framePass.Leave(this);
    if (callbacks & CallsLate) world.latePass.Leave(this);
    if (callbacks & CallsPhysics) world.physicsPass.Leave(this);
    Hear(&Component::WhenDisabled, "WhenDisabled");
}

RoutineHandle Component::Run(Routine routine) {
    if (ending || !IsAlive()) return {};
    // Finished handles are swept out only when the list is full, just before it would have to
    // grow.
    if (routines.size() == routines.capacity()) std::erase_if(routines, [](RoutineHandle& handle) { return !handle.IsRunning(); });
    Routines& all = World::Current().routines;
    RoutineHandle handle = all.Add(std::move(routine), object->name + ": " + TypeOf(*this).name);
    routines.push_back(handle);   // its first stretch may already hide or end the component
    all.Begin(handle);
    return handle;
}

void Component::StopAllRoutines() {
    // The loop walks a list of its own, which a Run called meanwhile cannot change.
    auto all = std::move(routines);
    routines.clear();
    for (RoutineHandle& handle : all) handle.Stop();
}

static bool Fits(const OperationInfo& operation, const Argument& argument) {
    using Takes = OperationInfo::Takes;
    // The case numbers are positions in the argument's variant and must follow its order; whatever
    // comes after 4 counts as an event.
    switch (argument.value.index()) {
        case 0: return operation.takes == Takes::Nothing;
        case 1: return operation.takes == Takes::Bool;
        case 2: return operation.takes == Takes::Whole;
        case 3: return operation.takes == Takes::Real;
        case 4: return operation.takes == Takes::Text;
        default: return operation.takes == Takes::Event;
    }
}

bool Component::Call(std::string_view name, const Argument& argument) {
    const TypeInfo& type = TypeOf(*this);
    auto candidates = type.FindOperations(name);
    if (candidates.empty()) return false;
    // Of several with one name the one that takes this kind of value, else the one that takes nothing, else the first.
    auto best = std::find_if(candidates.begin(), candidates.end(), [&](auto* o) { return Fits(*o, argument); });
    if (best == candidates.end())
        best = std::find_if(candidates.begin(), candidates.end(), [](auto* o) { return o->takes == OperationInfo::Takes::Nothing; });
    if (best == candidates.end()) best = candidates.begin();
    const OperationInfo& operation = **best;

    // The operation may belong to a described base: go to its address there.
    void* self = type.fromObject(this);
    for (const TypeInfo* at = &type; at; at = at->Base()) {
        if (at->HasOperation(&operation)) break;
        self = at->ToBase(self);
    }
    // An error is logged and the answer is still true, because the answer only says whether the
    // name was found.
    try {
        Routine routine;
        operation.call(self, argument, &routine);
        if (!routine.IsEmpty()) Run(std::move(routine));
    } catch (...) {
        LogError(std::current_exception(), object->Path() + ": " + type.name + "." + std::string(name));
    }
    return true;
}
