#pragma once

// A component that works something out of its fields (a mesh, a line of text) and must hear when an animation sets them.
class Animated {
 public:
    virtual ~Animated() = default;
    virtual void WhenAnimated() = 0;
};
