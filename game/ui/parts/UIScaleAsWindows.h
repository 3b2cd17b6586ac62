#pragma once

#include "engine/ui/UICanvas.h"

// A canvas around a board whose elements are as large as those of the windows; smaller on tablets, where a board leaves
// less room.
class UIScaleAsWindows : public Component {
 public:
    void WhenCreated() override;

 private:
    void Apply();
};
