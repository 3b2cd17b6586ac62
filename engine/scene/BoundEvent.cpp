#include "engine/scene/BoundEvent.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

DESCRIBE(Binding) {
    type.Fields<&Binding::target, &Binding::component, &Binding::call, &Binding::with>();
}

void Binding::Call(const Argument& own) const {
    if (!target) return;
    Argument argument = with ? Argument::Of(with) : own;
    if (call == "SetActive") return target->SetActive(argument.AsBool());
    bool called = false;
    if (component.empty()) {
        called = target->Call(call, argument);
    } else {
        const TypeInfo* wanted = FindType(component);
        for (Component* each : std::vector(target->Components()))
            if (wanted && TypeOf(*each).Is(*wanted)) called |= each->Call(call, argument);
    }
    if (!called) Log::Error("{} has no operation '{}'", target->Path(), call);
}

void BoundEventBase::CallBindings(const Argument& own) const {
    auto now = bindings;
    for (const Binding& binding : now) binding.Call(own);
}
