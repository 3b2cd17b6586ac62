#pragma once

#include <stdexcept>
#include <vector>

#include "engine/base/TypeInfo.h"
#include "engine/scene/SceneObject.h"

// Spare: nothing calls it yet.
struct InterfaceExtensions {
    // Every component of kind C below an object, itself and inactive ones included, that has the interface T.
    template <class T, class C = Component>
    static std::vector<T*> GetInterfacesInChildren(const SceneObject& root) {   // spare
        if constexpr (std::is_base_of_v<Object, T>) {
            const TypeInfo* type = FindType(typeid(T));
            throw std::invalid_argument((type ? type->name : typeid(T).name()) + std::string(" is not an interface"));
        } else {
            std::vector<T*> found;
            for (C* component : root.GetAllBelow<C>(Inactive::Included))
                if (T* wanted = dynamic_cast<T*>(component)) found.push_back(wanted);
            return found;
        }
    }
};
