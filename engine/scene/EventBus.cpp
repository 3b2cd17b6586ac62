/*
 * Throws the error for a handler registered twice, naming its described type or else the typeid.
 */
#include "engine/scene/EventBus.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/TypeInfo.h"

void RefuseSecondHandler(const std::type_info& type) {
    const TypeInfo* known = FindType(type);
    throw std::logic_error(fmt::format("Handler {} already exist!", known ? known->name : type.name()));
}
