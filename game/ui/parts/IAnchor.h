#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

// A named place on the screen that coins fly to and tutorial hands point at.
class IAnchor {
 public:
    virtual ~IAnchor() = default;
    virtual const std::string& Id() const = 0;
    virtual SceneObject* Position() const = 0;
};
