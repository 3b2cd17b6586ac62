#pragma once

#include <vector>

#include "engine/base/Curve.h"
#include "engine/ui/UIGroup.h"

// Groups that fade in and out without end, each to its own curve: lights of a garland. Spare: no window has it yet.
class UIGroupFade : public Component {
 public:
    struct FadeGroup {
        Curve curve;                       // opacity over time
        float rate = 1, offset = 0;
        std::vector<Ref<UIGroup>> group;
    };
    std::vector<FadeGroup> fadeGroups;

    void EachFrame() override;
};
