#pragma once

#include <vector>

#include "engine/ui/UIRect.h"

// Prepared places, handed out by their number.
class UIElementPlacement : public Component {
 public:
    std::vector<Ref<UIRect>> positions;

    UIRect* GetPosition(int i) const;   // switched on; none when there is no such place
};
