#pragma once

#include <optional>

#include "engine/ui/UIRect.h"

// Makes its object smaller where the parent has no room for it: a tall window on a screen that lies on its side.
class UIShrinkToFit : public Component {
 public:
    Vec2 margin;   // beside it and above, for what hangs over its edges
    std::optional<Vec2> marginLying;   // another one on a screen that lies on its side

    void WhenEnabled() override { Fit(); }
    void EachFrameLate() override { Fit(); }

 private:
    void Fit();
};
