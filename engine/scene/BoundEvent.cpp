/*
 * Carries out the bindings that a template puts under an event. CallBindings goes through them in
 * order, and each finds its target's components by type name and calls the named operation on
 * them.
 */
#include "engine/scene/BoundEvent.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(Binding) {
    type.Fields<&Binding::target, &Binding::component, &Binding::call, &Binding::with>();
}

void Binding::Call(const Argument& own) const {
    if (!target) return;
    Argument argument = with ? Argument::Of(with) : own;
    if (call == "SetActive") return target->SetActive(argument.AsBool());
    // Every matching component gets the call; one that has the operation is enough to keep the
    // error out of the log.
    bool called = false;
    if (component.empty()) {
        called = target->Call(call, argument);
    } else {
        const TypeInfo* wanted = FindType(component);
        // The list is copied because an operation may add or remove components meanwhile.
        for (Component* each : std::vector(target->Components()))
            if (wanted && TypeOf(*each).Is(*wanted)) called |= each->Call(call, argument);
    }
    if (!called) Log::Error("{} has no operation '{}'", target->Path(), call);
}

bool Binding::IsAnswered() const {
    if (!target) return false;
    // Call handles this one on the object itself, so no component needs to have it.
    if (call == "SetActive") return true;
    const TypeInfo* wanted = component.empty() ? nullptr : FindType(component);
    return std::ranges::any_of(target->Components(), [&](const Component* each) {
        const TypeInfo& type = TypeOf(*each);
        return (!wanted || type.Is(*wanted)) && !type.FindOperations(call).empty();
    });
}

void BoundEventBase::CallBindings(const Argument& own) const {
    // A copy, since a called operation may change the bindings of this very event.
    auto now = bindings;
    for (const Binding& binding : now) binding.Call(own);
}
