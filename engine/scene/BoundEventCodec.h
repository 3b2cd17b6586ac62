#pragma once

// Include it beside Describe.h where a type has a BoundEvent field.

#include "engine/base/Codec.h"
#include "engine/scene/BoundEvent.h"

template <class V>
struct ValueCodec<V, std::enable_if_t<std::is_base_of_v<BoundEventBase, V>>> {
    static Codec Make() {
        static const Codec& list = CodecOf<std::vector<Binding>>();
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) { list.read(json, &static_cast<V*>(value)->bindings, reading); };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            list.write(&static_cast<const V*>(value)->bindings, out, writing);
        };
        // A copy has the designer's bindings; who listens to the original does not listen to the copy.
        codec.hasOwnCopy = true;
        codec.copy = [](const void* from, void* to) { static_cast<V*>(to)->bindings = static_cast<const V*>(from)->bindings; };
        codec.remap = [](void* value, const CopyMap& copies) { list.remap(&static_cast<V*>(value)->bindings, copies); };
        return codec;
    }
};
