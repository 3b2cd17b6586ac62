#pragma once

#include "engine/base/Math.h"

// A component with a colour that others may change: a sprite, an image, a text, a group with its opacity.
class Tintable {
 public:
    virtual ~Tintable() = default;
    virtual Color Tint() const = 0;
    virtual void SetTint(Color tint) = 0;
};
