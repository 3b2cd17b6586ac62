#pragma once

#include "engine/scene/Component.h"

// Pim can't be in two places: while he sits on a window, or speaks in a lesson, he is gone from the park and the farm.
class SeenOnce : public Component {
 public:
    void EachFrame() override;

 private:
    bool isElsewhere = false;
};
