#pragma once

#include <optional>
#include <vector>

#include "engine/ui/UIRect.h"

// Makes its object smaller where the parent has no room for it: a tall window on a screen that lies on its side. What an
// event hangs above or below the window needs room, too: on a short screen the window makes way.
class UIShrinkToFit : public Component {
 public:
    Vec2 margin;   // beside it and above, for what hangs over its edges
    std::optional<Vec2> marginLying;   // another one on a screen that lies on its side
    float highestLying = 0;            // of one that grows there: it is always as small as when it is so high
    std::vector<Ref<UIRect>> guests;   // children that count while something is in them ...
    float asideLying = 0;              // ... and stand beside it on a screen that lies: so far it goes to the right

    void WhenEnabled() override { Fit(); }
    void EachFrameLate() override { Fit(); }

 private:
    void Fit();

    std::optional<Vec2> stood, stands;   // where it would stand without guests, and where it does
};
